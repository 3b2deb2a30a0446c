/** The cities that the demo knows, in GCJ-02. */
export const cities = [
  { province: '广东省', city: '深圳市', latitude: 22.5431, longitude: 114.0579 },
  { province: '广东省', city: '广州市', latitude: 23.1291, longitude: 113.2644 },
  { province: '北京市', city: '北京市', latitude: 39.9042, longitude: 116.4074 },
  { province: '上海市', city: '上海市', latitude: 31.2304, longitude: 121.4737 },
  { province: '浙江省', city: '杭州市', latitude: 30.2741, longitude: 120.1551 },
  { province: '四川省', city: '成都市', latitude: 30.5728, longitude: 104.0668 },
  { province: '湖北省', city: '武汉市', latitude: 30.5928, longitude: 114.3055 },
  { province: '陕西省', city: '西安市', latitude: 34.3416, longitude: 108.9398 },
]

/** The nearest of them; none for what is no place. */
export function cityAt(latitude: number, longitude: number) {
  // Measured in degrees as on a flat map. That is enough to rank cities but is no distance in
  // kilometres.
  const distance = (city: typeof cities[number]) => Math.hypot(city.latitude - latitude, city.longitude - longitude)
  // toSorted leaves cities itself in order, which matters because the sample dealers pick from it
  // by index.
  const [nearest] = cities.toSorted((one, other) => distance(one) - distance(other))
  // NaN coordinates make the distance NaN. Real numbers, however far away, still get a city.
  return Number.isNaN(distance(nearest)) ? undefined : nearest
}
