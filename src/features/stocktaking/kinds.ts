/** What a batch counts, by its `stocktakingType`: where that is done, and where it is looked at afterwards. */
export const stocktakingKinds = [
  { name: '机器', work: '/pages-store/library-check/machine/index/index', result: '/pages-store/library-check/machine/detail-batch/index' },
  { name: '配件', work: '/pages-store/library-check/accessory/index/index', result: '/pages-store/library-check/accessory/detail-batch/index' },
] as const
