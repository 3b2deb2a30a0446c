/*
 * Answers questions about the product catalogue: categories, brands, series, models and the
 * properties to choose from. The shared answers are kept under relative paths, and questionsAt
 * puts them behind the base path of each edition. Both editions build a model's properties with
 * propertyGroups; the company's route then drops the grades, renames keys and adds options. The
 * handlers build new lists and leave the catalogue data as it is.
 */
import type { Operations } from '../operation'
import type { ProductPropertyGroup } from '@/records/catalogue'
import { sameId } from '@/utils/common/ids'
import { brands, buyChannels, categories, finenessNames, models, series } from '../data/catalogue'
import { modelNamed } from '../data/stock'
import { ok } from '../reply'

/**
 * Case and spaces don't count in a search: 'iPhone 15 Pro' becomes 'iphone15pro', which '15 PRO'
 * finds too.
 */
const plain = (name: string) => name.toLowerCase().replace(/\s/g, '')

/**
 * An empty or absent part matches every name, so a search without text narrows nothing.
 */
export const named = (name: string, part = '') => plain(name).includes(plain(part))

const group = (key: string, value: string, options: string[] = []): ProductPropertyGroup =>
  ({ key, value, list: options.map(value => ({ value })) })

/**
 * Memory and colour options hang on the series, so the way leads from the product to its model and
 * on to the model's series.
 */
function seriesOf(productId: string) {
  const model = models.find(({ zvProductId }) => sameId(zvProductId, productId))
  return series.find(({ zvSeriesId }) => zvSeriesId === model?.zvSeriesId)
}

/** A model that isn't in the catalogue has the groups that every model has. */
function propertyGroups(productId: string): ProductPropertyGroup[] {
  const { memory = [], color = [] } = seriesOf(productId) ?? {}
  // Memory and colour are left out when the series has no options for them, while the last three
  // groups stay in with an empty list.
  return [
    ...memory.length ? [group('内存', 'memory', memory)] : [],
    ...color.length ? [group('颜色', 'color', color)] : [],
    group('购买渠道', 'buyChannel', buyChannels),
    group('成色', 'fineness', finenessNames),
    group('保修时长', 'guarantee'),
    group('电池健康', 'batteryHealth'),
    group('系统版本', 'systemVersion'),
  ]
}

const questions: Record<string, Operations['GET /']> = {
  'getCategoryAll': () => ok(categories),
  'getBrands/:categoryId': ({ params }) => ok(brands.filter(({ zvCategoryId }) => sameId(zvCategoryId, params.categoryId))),
  'getSeriesList/:brandId': ({ params }) => ok(series
    .filter(({ zvBrandId, zvSeriesName }) => zvSeriesName && sameId(zvBrandId, params.brandId))
    .map(({ zvSeriesId, zvSeriesName }) => ({ zvSeriesId, zvSeriesName }))),
  'getSeriesAndProductList/:brandId': ({ params, query }) => {
    const found = models.filter(model => sameId(model.zvBrandId, params.brandId)
      && (!query.seriesId || sameId(model.zvSeriesId, query.seriesId))
      && named(model.zvProductName, query.value))
    // A heading goes in wherever the series differs from that of the model before: models of
    // series A, A, B give heading A, two models, heading B, one model. This needs the models of a
    // series to stand next to each other, or its heading would repeat. Comparing within the
    // filtered list keeps headings without models out.
    return ok(found.flatMap((model, at) =>
      model.zvSeriesName && model.zvSeriesId !== found[at - 1]?.zvSeriesId ? [{ zvSeriesName: model.zvSeriesName }, model] : [model]))
  },
}

/** Both editions ask them, each at a base path of its own. */
const questionsAt = (base: string): Operations =>
  Object.fromEntries(Object.entries(questions).map(([question, answer]) => [`GET ${base}/${question}`, answer]))

export const store: Operations<'store'> = {
  ...questionsAt('/erp/common/product'),
  'GET /erp/common/product/getPropertyAll/:productId': ({ params }) => ok(propertyGroups(params.productId)),
  'GET /erp/common/product/getFinenessList': () => ok(finenessNames),
}

/** A company's forms bring the grades themselves. */
const companyFields: Record<string, string> = { buyChannel: 'buy_channel', batteryHealth: 'battery_health', systemVersion: 'system_version' }

/** Stores type these. */
const companyOptions: Record<string, string[]> = {
  guarantee: ['保修期内', '已过保', '未激活'],
  batteryHealth: ['100%', '95%', '90%', '85%', '80%'],
  systemVersion: ['iOS 26', 'iOS 18', 'iOS 17', '鸿蒙 6', '安卓 16'],
}

/**
 * In getProductPropertyAll the options are looked up by the key before it is renamed:
 * batteryHealth finds its five percentages and goes out as battery_health. A key without an entry
 * in either table keeps its name and its own list.
 */
export const company: Operations<'company'> = {
  ...questionsAt('/erp/base/product'),
  'GET /erp/base/product/getProducts/:brandId': ({ params }) => ok(models.filter(({ zvBrandId }) => sameId(zvBrandId, params.brandId))),
  'GET /erp/product/getProducts/search': ({ query }) => {
    const found = models.filter(({ zvProductName }) => named(zvProductName, query.value))
    // The search isn't paged: total is the length of the list that goes out.
    return ok(found.map(({ zvProductName }) => modelNamed(zvProductName)), { total: found.length })
  },
  'GET /erp/base/product/getProductPropertyAll/:productId': ({ params }) => ok(propertyGroups(params.productId)
    .filter(({ value }) => value !== 'fineness')
    .map(one => ({ ...one, value: companyFields[one.value] ?? one.value, list: (companyOptions[one.value] ?? []).map(value => ({ value })).concat(one.list) }))),
  'GET /erp/base/product/getProductProperty/:productId': ({ params }) => {
    const { memory = [], color = [] } = seriesOf(params.productId) ?? {}
    return ok({ memory: group('内存', 'memory', memory).list, color: group('颜色', 'color', color).list })
  },
}
