/** Some devices never say that they find no position. */
export function inTime<Found>(timeout: number, asked: Promise<Found>): Promise<Found> {
  const isLate = new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error('The position was not found in time')), timeout);
  });
  return Promise.race([asked, isLate]);
}
