/** A file with a capital first letter, or in a folder `components`, is a part of the screen beside it. */
export default import.meta.glob([
  '/src/pages-company/**/[a-z]*.vue',
  '!**/components/**',
  // These routes are written with capitals.
  '/src/pages-company/arrivalOrder/List.vue',
  '/src/pages-company/purchase/{PurchaseList,PurchaseListDetail}.vue',
  '/src/pages-company/publicPage/MachineDetail.vue',
])
