/*
 * Builds one company's sample accessories for repairs as a flat table in which categories and
 * accessories are rows of the same shape. A row whose parentId is 0 is a category; the others
 * carry the accessoriesId of theirs.
 */
import type { CompanyTables } from '../table'
import type { Id } from '@/records/reply'
import type { RepairAccessory } from '@/records/workbench-accessories'
import { table } from '../table'

declare module '../table' {
  interface CompanyTables {
    /** What a company's repairs use up, under its categories. */
    repairAccessories: Table<RepairAccessory & { tenantId: Id }>
  }
}

type Sample = [name: string, price: number, inventory: number, used: number]

const categories: Record<string, Sample[]> = {
  屏幕: [['原装拆机屏总成', 380, 6, 21], ['国产高清屏总成', 160, 14, 48], ['外屏玻璃盖板', 25, 0, 12], ['防尘网', 2, 80, 103]],
  电池: [['大容量电池', 68, 22, 57], ['原装拆机电池', 95, 3, 9], ['电池背胶', 1.5, 140, 66]],
  外壳: [['后盖玻璃', 45, 9, 17], ['中框带边', 120, 1, 4], ['螺丝套装', 6, 36, 0]],
  排线: [['尾插排线', 32, 11, 26], ['开机音量排线', 18, 7, 13], ['听筒感光排线（带防尘网和密封胶圈，适用多个型号）', 26, 5, 8]],
}

/**
 * The counter lives inside the function, so each call numbers from 1 again.
 */
export function company(): Partial<CompanyTables> {
  let id = 0
  const row = (parentId: number, [accessoriesName, accessoriesPrice, accessoriesInventory, usedAmount]: Sample) => {
    id++
    return {
      tenantId: 1,
      accessoriesId: id,
      parentId,
      accessoriesNo: `PJ${String(id).padStart(5, '0')}`,
      accessoriesName,
      accessoriesPrice,
      accessoriesInventory,
      usedAmount: usedAmount || null,
      accessoriesAmount: 0,
      brandName: '',
      productName: '',
    }
  }
  return {
    repairAccessories: table('accessoriesId', Object.entries(categories).flatMap(([name, accessories]) => {
      // The category has to be made before its accessories, which need its id. The first one gets
      // 1 and its four accessories 2 to 5, so the second category is 6.
      const category = row(0, [name, 0, 0, 0])
      return [category, ...accessories.map(sample => row(category.accessoriesId, sample))]
    })),
  }
}
