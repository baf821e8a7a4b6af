import type { Page } from '@playwright/test';
import type jsQR from 'jsqr';

/** What a reader of QR codes finds on the page as it looks; null when there is none. */
export async function scanCode(page: Page): Promise<string | null> {
  const picture = `data:image/png;base64,${(await page.screenshot()).toString('base64')}`;
  const reader = await page.context().newPage();
  await reader.addScriptTag({ path: require.resolve('jsqr') });
  const text = await reader.evaluate(async (source) => {
    const image = new Image();
    image.src = source;
    await image.decode();
    const { width, height } = image;
    const canvas = new OffscreenCanvas(width, height).getContext('2d');
    canvas?.drawImage(image, 0, 0);
    const { data } = canvas?.getImageData(0, 0, width, height) ?? { data: new Uint8ClampedArray() };
    const { jsQR: read } = window as unknown as { jsQR: typeof jsQR };
    return read(data, width, height)?.data ?? null;
  }, picture);
  await reader.close();
  return text;
}
