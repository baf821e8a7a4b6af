import type { BrowserContext, Page } from '@playwright/test';
import type jsQR from 'jsqr';

/** What a reader of QR codes finds on the page as it looks; null when there is none. */
export const scanCode = async (page: Page) => scanPicture(page.context(), await page.screenshot());

/** The same for a PNG picture. A page of its own reads it. */
export async function scanPicture(context: BrowserContext, picture: Buffer): Promise<string | null> {
  const address = `data:image/png;base64,${picture.toString('base64')}`;
  const reader = await context.newPage();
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
  }, address);
  await reader.close();
  return text;
}
