export const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

// On top of the control page's style.
const narrow = `
  body { max-width: 440px; }
  main, form, label { display: grid; grid-template-columns: minmax(0, 1fr); gap: 10px; }
  label { gap: 2px; }
  p { margin: 0; }
  button, input { min-height: 44px; }
  small { display: block; color: var(--quiet); font-size: 13px; overflow-wrap: anywhere; }
  [name='cancel'] { border-color: transparent; }
  #problem { min-height: 0; margin: 0; }`;

/** A page that a service shows to the traveller. */
export const page = (title: string, content: string, { style = '', status = 200 } = {}) =>
  new Response(
    `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${title}</title>
    <link rel="icon" href="data:," />
    <link rel="stylesheet" href="/page.css" />
    <style>${narrow}${style}</style>
  </head>
  <body>
    <main><h1>${title}</h1>${content}</main>
  </body>
</html>`,
    {
      status,
      headers: {
        'Content-Type': 'text/html; charset=utf-8',
        'Cache-Control': 'no-store',
        // As providers and banks do.
        'Content-Security-Policy': "frame-ancestors 'none'",
      },
    },
  );
