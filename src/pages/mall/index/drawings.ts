/** The functions of the home, on a grid of 24. */
export const drawings = {
  sell: 'M3 4h2.5L8 15.5h10L20 7H6M9 19.5v.01M17 19.5v.01',
  warranty: 'M12 3l8 3v6c0 5-4 8-8 9-4-1-8-4-8-9V6zM8.5 12l2.5 2.5 4.5-5',
  print: 'M7 9V3h10v6M7 17H3V9h18v8h-4M7 14h10v7H7z',
  punchCard: 'M3 6h18v4a2 2 0 0 0 0 4v4H3v-4a2 2 0 0 0 0-4zM14 9v6',
  repair: 'M20.5 6.5a5 5 0 0 1-7 5.5L7 18.5a2 2 0 0 1-3-3L10.5 9a5 5 0 0 1 6-6.5L14 5.5l3.5 3.5z',
  repairOrder: 'M6 3h12v18l-3-2-3 2-3-2-3 2zM9 8h6M9 12h6',
  accessories: 'M4 15v-3a8 8 0 0 1 16 0v3M4 14.5h3.5V20H5a1 1 0 0 1-1-1zM20 14.5h-3.5V20H19a1 1 0 0 0 1-1z',
  members: 'M3 5h18v14H3zM8.5 12a2 2 0 1 0 0-4 2 2 0 0 0 0 4M5.5 16c.5-2 5.5-2 6 0M15 10h3M15 14h3',
  newClerk: 'M10 11a4 4 0 1 0 0-8 4 4 0 0 0 0 8M3 21c0-8 14-8 14 0M19 7v6M16 10h6',
  stocktaking: 'M5 4h14v17H5zM9 2.5h6v3H9zM8.5 13l2.5 2.5 4.5-5',
}
