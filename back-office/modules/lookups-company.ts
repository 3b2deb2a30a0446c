/*
 * Answers IMEI queries of a company against its points and matches model names with the catalogue.
 * For each code answerFor tries the company's own machines first and then picks a model of the
 * brand by a fixed rule, so that a repeated query gets the same answer. Points must cover all
 * codes asked about, but are taken only for those answered with code 0.
 */
import type { Colleague } from '../company-stock'
import type { Operations } from '../operation'
import type { LookupAnswer } from '@/records/lookups'
import { findImei } from '@/utils/common/imei'
import { models, series } from '../data/catalogue'
import { lookupPrices } from '../data/lookups'
import { ok, refuse } from '../reply'

/** What a machine of the company has, else a model of the brand, always the same for the same code. */
function answerFor({ own }: Colleague, brand: string, imei: string): LookupAnswer {
  // The base of every answer: the successes below spread it and replace code, errorMsg and what
  // they know.
  const unknown = { code: 1, errorMsg: '查询失败，请核对IMEI', queryParam: imei, categoryName: '', brand, model: '', color: '', memory: '' }
  if (!findImei([imei]))
    return unknown
  // A machine of the company answers with its own brand, which may differ from the one asked
  // about.
  const known = own.machines.find({ imeiNoFirst: imei })
  if (known)
    return { ...unknown, code: 0, errorMsg: null, categoryName: known.categoryName, brand: known.brandName ?? brand, model: known.productName, color: known.pjtColor, memory: known.pjtMemory }
  // The catalogue is always a little behind.
  if (imei.endsWith('0'))
    return { ...unknown, code: 0, errorMsg: null, categoryName: '手机', model: `${brand} 工程机`, color: '黑色', memory: '256G' }
  const ofBrand = models.filter(({ zvBrandName, zvCategoryName }) => zvBrandName === brand && zvCategoryName === '手机')
  // The last six digits choose the model. With 7 models, 123456 % 7 is 4, which gives the fifth.
  const model = ofBrand[Number(imei.replace(/\D/g, '').slice(-6)) % ofBrand.length]
  // A model has no colours of its own here, so the first colour and memory of its series stand in.
  const { color, memory } = series.find(({ zvSeriesId }) => zvSeriesId === model.zvSeriesId)!
  return { ...unknown, code: 0, errorMsg: null, categoryName: '手机', model: model.zvProductName, color: color[0], memory: memory[0] }
}

export const company: Operations<'company'> = {
  'GET /erp/score/selecyByTenantId': ({ own }) => ok({ score: own.points.rows[0]?.score ?? 0 }),
  'GET /erp/lumidex/getBrands': () => ok(lookupPrices),
  'POST /erp/lumidex/app/imei/list': (call) => {
    const { brand, imeiList } = call.body as { brand: string, imeiList: string[] }
    const price = lookupPrices.find(row => row.brand === brand)?.procureApi ?? refuse('暂不支持该品牌')
    const [points] = call.own.points.rows
    // The negation also refuses a company without a points row, as undefined >= n is false. At a
    // price of 5, three codes need 15 points.
    if (!(points?.score >= price * imeiList.length))
      refuse('积分不足，请充值')
    const answers = imeiList.map(imei => answerFor(call, brand, imei))
    // With two of those three answered, 10 points go. A code that is in the list twice is paid for
    // twice.
    points.score -= price * answers.filter(({ code }) => code === 0).length
    return ok(answers)
  },
  'POST /erp/lumidex/productMatching': ({ body }) => {
    // Category, brand and product name must all be equal. Without a match the names go back as
    // they came, with no ids.
    const model = models.find(({ zvCategoryName, zvBrandName, zvProductName }) =>
      zvCategoryName === body.categoryName && zvBrandName === body.brandName && zvProductName === body.productName)
    return ok(model
      ? { categoryId: model.zvCategoryId, categoryName: model.zvCategoryName, brandId: model.zvBrandId, brandName: model.zvBrandName, productId: model.zvProductId, productName: model.zvProductName }
      : { categoryName: body.categoryName, brandName: body.brandName, productName: body.productName })
  },
}
