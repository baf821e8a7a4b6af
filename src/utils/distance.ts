type Position = { latitude: number; longitude: number };

const earthRadius = 6_378_137;
const radians = (degrees: number) => (degrees * Math.PI) / 180;
const haversine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;

/** As the crow flies, in whole metres. */
export function metresBetween(from: Position, to: Position): number {
  const narrowing = Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude));
  const arc = haversine(to.latitude - from.latitude) + narrowing * haversine(to.longitude - from.longitude);
  return Math.round(2 * earthRadius * Math.asin(Math.sqrt(arc)));
}
