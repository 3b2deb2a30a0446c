/*
 * Takes the templates for quality checks through their life in both editions: copying, naming,
 * using, filling with categories and items, and deleting. Steps go through the list, the dialog
 * for a name, the form for a category and the details; at the end the stored templates are
 * compared. Later tests open the form directly to check its limits, and let a request fail to see
 * what stays locked. Route prefixes differ by edition, as do a few labels and rules.
 */
import { expect, test } from 'vitest'
import { open, topScreen, userBack } from '@/framework/stack'
import { launch, screen, told } from './launch'

const screens = { administrator: '/pages-store/my/quality/custom-model', company: '/pages-company/quality/custom-model' } as const
const editions = Object.keys(screens) as (keyof typeof screens)[]

const button = (name: string) => screen.getByRole('button', { name, exact: true })
/**
 * The name matches as a part of the text, so after copying, a template's name finds its copy as
 * well.
 */
const card = (name: string) => screen.getByRole('article').filter({ hasText: name })
/**
 * Drops everything from the counts on, which leaves the name, with 使用中 in front of it for the
 * template in use.
 */
const cards = () => screen.getByRole('article').elements().map(({ textContent }) => textContent.replace(/已设置.*/, '').trim())

test.each(editions)('%s: a template is copied, renamed, used and deleted', async (as) => {
  const { backOffice } = await launch({ as, open: `${screens[as]}/index` })
  const system = card('手机标准质检模版')
  await expect.element(system.getByText('使用中')).toBeVisible()
  // Has to be exact, since 使用 is also the beginning of 使用中.
  await expect.element(system.getByText('使用', { exact: true })).not.toBeInTheDocument()
  await expect.element(system.getByText('删除')).not.toBeInTheDocument()

  await system.getByText('复制').click()
  await expect.poll(() => cards().at(-1)).toMatch(/^手机标准质检模版_0\d{3}$/)
  await screen.getByRole('article').last().getByLabelText('修改名称').click()
  const name = screen.getByPlaceholder('请输入模版名称')
  // A blank name and one already taken are refused with the dialog left open, so the next name can
  // be typed into the same field.
  for (const [typed, refusal] of [[' ', '模版名称不得为空'], ['快速收机', '模版名称已被占用，请更改']] as const) {
    await name.fill(typed)
    await button('确认').click()
    await told(refusal)
  }
  await name.fill('全面质检')
  await button('确认').click()
  await card('全面质检').getByText('使用', { exact: true }).click()
  // Using the copy moves the mark to it and takes it from the system's template; the order stays.
  await expect.poll(cards).toEqual(['手机标准质检模版', '快速收机', '使用中全面质检'])

  // There is no room for a fifth.
  await card('快速收机').getByText('复制').click()
  // Three templates and this copy make four, and then the button for a new one is gone.
  await expect.element(button('新增')).not.toBeInTheDocument()

  await card('全面质检').getByText('删除').click()
  await button('确认').click()
  await told('模版已删除')
  // The deleted template was the one in use, so the system's template takes over again.
  await expect.poll(() => cards()[0]).toBe('使用中手机标准质检模版')
  expect(backOffice[as === 'company' ? 'company' : 'store'].checkTemplates.some({ templateName: '全面质检' })).toBe(false)
})

test.each(editions)('%s: a new template begins with its first category, and gets more', async (as) => {
  const { backOffice } = await launch({ as, open: `${screens[as]}/index` })
  await screen.getByText('笔记本').click()
  await expect.element(screen.getByText('请添加模版')).toBeVisible()
  await button('新增').click()
  await button('手机').click()
  await screen.getByPlaceholder('请输入模版名称').fill('快速收机')
  await button('确认').click()
  await told('模版名称已被占用，请更改')
  // The name is taken among phones but free among laptops; the category can be changed in the open
  // dialog.
  await button('笔记本').click()
  await button('确认').click()

  await expect.element(screen.getByRole('heading', { name: '新增质检内容' })).toBeVisible()
  const category = screen.getByPlaceholder('示例：外观成色')
  const items = screen.getByPlaceholder('示例：屏幕显示')
  const results = screen.getByPlaceholder('示例：屏幕内爆')
  await category.fill('外壳')
  await items.fill('A<面>')
  // Adds a second result to the first item. It is still empty, which is why saving is refused
  // next.
  await screen.getByText(/^\+/).click()
  await button('保存').click()
  await told('质检项或结果不得为空')
  // The last field is the added one: in the company edition the result given at the start has the
  // same placeholder and is locked.
  await results.last().fill('划痕')
  // The editions word this label differently, 增加 or 添加.
  await screen.getByText(/^(?:增加|添加)质检项$/).click()
  // Differs from the first item by a space alone and still counts as a repetition.
  await items.last().fill('A <面>')
  await button('保存').click()
  await told('质检项不得重复')
  await items.last().fill('B面')
  await button('保存').click()
  // Each item starts with one result and the first got another: 2 + 1 = 3.
  await card('快速收机').getByText('已设置 2 个质检项 3个质检结果').click()

  await screen.getByText('展开').click()
  // Angle brackets are turned into their full-width forms, and are stored that way too.
  await expect.element(screen.getByText('A＜面＞')).toBeVisible()
  await screen.getByText('+继续添加').click()
  await category.fill('键盘')
  await items.fill('按键')
  await button('保存').click()
  await expect.poll(() => screen.getByText('展开').elements().length).toBe(2)

  await button('编辑').first().click()
  await expect.element(category).toHaveValue('外壳')
  await category.fill('机身')
  await button('保存').click()
  await expect.element(screen.getByText('机身')).toBeVisible()
  const { categories } = backOffice[as === 'company' ? 'company' : 'store'].checkTemplates.rows.at(-1)!
  expect(categories.map(({ name, subList }) => [name, ...subList.map(({ name }) => name)])).toEqual([['机身', 'A＜面＞', 'B面'], ['键盘', '按键']])
})

test('a category keeps its bounds, and a company its first item and results', async () => {
  await launch({ as: 'administrator', open: `${screens.administrator}/add`, query: { tempName: '新', cId: 1 } })
  const count = async (text: string, clicks: number) => {
    for (let click = 0; click < clicks; click++)
      await screen.getByText(text, { exact: true }).first().click()
    await expect.element(screen.getByText(text, { exact: true })).not.toBeInTheDocument()
  }
  // Has to come before more items are added, because each new item would bring its own "+添加" and
  // the label would not vanish.
  await count('+添加', 7)
  expect(screen.getByPlaceholder('示例：屏幕内爆').elements()).toHaveLength(7)
  await count('添加质检项', 9)
  // The form opens with one item, so nine more reach the limit of ten.
  expect(screen.getByPlaceholder('示例：屏幕显示').elements()).toHaveLength(10)
  await screen.getByPlaceholder('示例：外观成色').fill('外壳')
  // Deletes the first one each time, as the others move up. A store may remove even the last item,
  // and saving is what refuses an empty category.
  for (let item = 0; item < 10; item++)
    await screen.getByLabelText('删除质检项').first().click()
  await button('保存').click()
  await told('请添加质检项')

  await launch({ as: 'company', open: `${screens.company}/add`, query: { tempName: '新', cId: 1 } })
  await expect.element(screen.getByPlaceholder('示例：屏幕内爆')).toBeDisabled()
  await expect.element(screen.getByLabelText('删除质检项')).not.toBeInTheDocument()
})

test('results are told apart by their status, also as text', async () => {
  // The statuses are texts here, "0" and "1", where a strict comparison with the number 0 would
  // miss the normal result.
  const subList = [{ name: '完好', status: '0' }, { name: '碎裂', status: '1' }]
  await launch({
    as: 'administrator',
    open: `${screens.administrator}/add`,
    query: { tempName: '全面质检', cId: 1, templateId: 9, editObj: { name: '外观', subList: [{ name: '屏幕', subList }] } },
  })
  await expect.element(screen.getByText('正常', { exact: true })).toBeVisible()
  await expect.element(screen.getByText('异常', { exact: true })).toBeVisible()
})

test('the texts of a template are changed one section at a time, once they are known', async () => {
  const { backOffice } = await launch({
    as: 'company',
    before: backOffice => backOffice.answer('GET', '/erp/checkTemplate/getTemplateCustomContent', { code: 500, msg: '系统繁忙' }),
  })
  await open(`${screens.company}/details`, { templateId: 1, type: 0 })
  await expect.element(screen.getByText('外观成色')).toBeVisible()
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  // Everybody's categories are nobody's to change, and texts that aren't known neither.
  await expect.element(button('编辑')).not.toBeInTheDocument()
  await expect.element(screen.getByText('+继续添加')).not.toBeInTheDocument()

  // Puts the ordinary answer back, so the retry below succeeds.
  backOffice.answer('GET', '/erp/checkTemplate/getTemplateCustomContent', usual => usual())
  await screen.getByText('加载失败，点击重试').click()
  await button('编辑').last().click()
  // The last section holds more than one text; only its first field is changed here.
  await screen.getByPlaceholder('请输入内容').first().fill('提供半年质保服务')
  await button('确定').click()
  await expect.element(screen.getByText('提供半年质保服务')).toBeVisible()
  const [texts] = backOffice.company.templateSettings.filter({ tenantId: 1, templateId: 1 })
  // Saving one section must send the others along unchanged or leave them out; either way the
  // first and third text survive.
  expect(texts).toMatchObject({ contentOne: expect.stringContaining('拆修'), contentTwo: '提供半年质保服务', contentThree: expect.stringContaining('外观问题') })

  await button('编辑').first().click()
  await screen.getByPlaceholder('请输入内容').fill('没保存')
  await userBack('system')
  await button('编辑').first().click()
  // Going back threw the draft away: the editor opens with the stored text, and the details are
  // still the top screen.
  await expect.element(screen.getByPlaceholder('请输入内容')).toHaveValue(texts.contentOne)
  expect(topScreen()!.route).toBe(`${screens.company}/details`)
})
