// Turns the catalogue, our own drawings and the open icon set and typeface into every picture and font of the app.
// Run it with `node assets-src/build.mjs`; the same sources give the same bytes.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { crc32, deflateSync } from 'node:zlib';
import { faceLicence, faces, glyphs, icons, images, letters, palettes } from './catalogue.mjs';

const here = dirname(fileURLToPath(import.meta.url));
const out = join(here, '..', 'src', 'assets');
/**
 * CommonJS loading for the packages below, and the way to find files inside installed packages by
 * name instead of by a fixed path.
 */
const require = createRequire(import.meta.url);
const sharp = require('sharp');
const svg2ttf = require('svg2ttf');
const subsetFont = require('subset-font');
const wawoff2 = require('wawoff2');
const PathKit = await require('pathkit-wasm/bin/pathkit.js')({
  wasmBinary: readFileSync(require.resolve('pathkit-wasm/bin/pathkit.wasm')),
});
// The path tool takes over how errors end the process; give that back.
process.removeAllListeners('uncaughtException').removeAllListeners('unhandledRejection');

/**
 * Full paths of the files saved in this run. removeStale deletes by this set, so an output written
 * without save would be lost if it lies in one of its folders.
 */
const made = new Set();

/**
 * Notes the path before comparing, so that an unchanged file also survives removeStale. Equal
 * bytes are not written again, which leaves the file's modification time alone.
 */
function save(name, data) {
  const file = join(out, name);
  made.add(file);
  if (existsSync(file) && readFileSync(file).equals(Buffer.from(data))) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, data);
}

/**
 * Has to run after all builders, since whatever they have not saved by then is deleted. Only these
 * five folders are swept: loader.json lies outside them, and a new output folder has to be added
 * here. Emptied folders stay.
 */
function removeStale() {
  for (const folder of ['app', 'fonts', 'iconFont', 'icons', 'images']) {
    for (const entry of readdirSync(join(out, folder), { recursive: true, withFileTypes: true })) {
      const file = join(entry.parentPath ?? entry.path, entry.name);
      if (entry.isFile() && !made.has(file)) rmSync(file);
    }
  }
}

const json = (value) => `${JSON.stringify(value, null, 1)}\n`;
const round = (number) => Math.round(number * 100) / 100;

// ---- Shapes: every one-colour drawing becomes one outline --------------------------------------------------------

function readSvg(shape) {
  // Files of the regular weight carry no suffix: 'fill/house' leads to fill/house-fill.svg, but
  // 'regular/smiley' to regular/smiley.svg.
  const [folder, name] = shape.split('/');
  if (folder === 'own') return readFileSync(join(here, 'svg', `${name}.svg`), 'utf8');
  const file = folder === 'regular' ? name : `${name}-${folder}`;
  return readFileSync(require.resolve(`@phosphor-icons/core/${folder}/${file}.svg`), 'utf8');
}

const attributesOf = (text) =>
  Object.fromEntries([...text.matchAll(/([\w-]+)="([^"]*)"/g)].map((match) => [match[1], match[2]]));

/**
 * Turns one SVG element into path data, with missing numbers counted as 0. A tag it doesn't know,
 * even a group, stops the build, so no part of a drawing is lost silently.
 */
function pathOf(tag, a) {
  const n = (name) => Number(a[name] ?? 0);
  switch (tag) {
    case 'path':
      return a.d;
    case 'circle': {
      const [x, y, r] = [n('cx'), n('cy'), n('r')];
      // Two half circles, because an arc that ends where it starts draws nothing.
      return `M${x - r} ${y}A${r} ${r} 0 1 1 ${x + r} ${y}A${r} ${r} 0 1 1 ${x - r} ${y}Z`;
    }
    case 'rect': {
      const [x, y, w, h, r] = [n('x'), n('y'), n('width'), n('height'), n('rx')];
      if (!r) return `M${x} ${y}h${w}v${h}h${-w}Z`;
      const corner = (dx, dy) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
      // Clockwise on screen, from the left end of the top edge. With width 10, height 6 and radius
      // 2 the straight pieces are 6, 2, -6 and -2. Only rx is read, so corners are round, not
      // elliptical.
      return `M${x + r} ${y}h${w - 2 * r}${corner(r, r)}v${h - 2 * r}${corner(-r, r)}h${2 * r - w}${corner(-r, -r)}v${2 * r - h}${corner(r, -r)}Z`;
    }
    default:
      throw new Error(`The build can't read <${tag}>.`);
  }
}

/** The outlines of an SVG's parts. Parts painted white are cut out of those below them. */
function layersOf(svg) {
  const layers = [];
  let inherited = {};
  // Goes through the opening tags in document order, which is also the painting order. Attributes
  // of the svg tag serve as defaults for each part, and a part's own attributes win.
  for (const [, tag, text] of svg.matchAll(/<(\w+)\b([^>]*)>/g)) {
    const own = attributesOf(text);
    if (tag === 'svg') {
      inherited = own;
      continue;
    }
    const a = { ...inherited, ...own };
    const d = pathOf(tag, a);
    const layer = PathKit.NewPath();
    // Takes over the path and frees it, so fill and stroke each parse the data anew. White is
    // subtracted from the layers already finished, not from the layer of the same element.
    const paint = (path, colour) => {
      path.simplify();
      if (/^(#fff|white)$/.test(colour))
        for (const below of layers) below.op(path, PathKit.PathOp.DIFFERENCE);
      else layer.op(path, PathKit.PathOp.UNION);
      path.delete();
    };
    // The SVG defaults: without a fill attribute a part is filled black, without a stroke
    // attribute it has no line.
    if ((a.fill ?? '#000') !== 'none') paint(PathKit.FromSVGString(d), a.fill ?? '#000');
    if ((a.stroke ?? 'none') !== 'none') {
      const line = PathKit.FromSVGString(d);
      const { StrokeCap, StrokeJoin } = PathKit;
      // Replaces the centre line by the outline of the drawn line, so that it can be joined and
      // cut like a filled area. Cap and join styles other than round become butt and mitre.
      line.stroke({
        width: Number(a['stroke-width'] ?? 1),
        miter_limit: 4,
        cap: a['stroke-linecap'] === 'round' ? StrokeCap.ROUND : StrokeCap.BUTT,
        join: a['stroke-linejoin'] === 'round' ? StrokeJoin.ROUND : StrokeJoin.MITER,
      });
      paint(line, a.stroke);
    }
    // A part that is only white leaves no layer. Layer numbers therefore count the coloured parts
    // alone, and the fills of a glyph have to follow that count.
    if (layer.toCmds().length) layers.push(layer);
  }
  return layers;
}

/** Contours as lists of commands: ['M', x, y], ['L', x, y], ['Q', …], ['C', …]; arcs become cubic curves. */
function contoursOf(path) {
  const contours = [];
  // The current point. Commands don't name the point they start from, but the conversion of conic
  // arcs needs it.
  let at = [0, 0];
  for (const [verb, ...c] of path.toCmds()) {
    const last = contours.at(-1);
    if (verb === PathKit.MOVE_VERB) contours.push([['M', ...c]]);
    else if (verb === PathKit.LINE_VERB) last.push(['L', ...c]);
    else if (verb === PathKit.QUAD_VERB) last.push(['Q', ...c]);
    else if (verb === PathKit.CUBIC_VERB) last.push(['C', ...c]);
    else if (verb === PathKit.CONIC_VERB) {
      const [x1, y1, x2, y2, w] = c;
      // How far the two cubic control points lie from the arc's ends towards its single control
      // point. A quarter circle has the weight 0.7071, which gives 0.5523; the weight 1, a plain
      // quadratic curve, gives 2/3.
      const k = (4 * w) / (3 * (1 + w));
      last.push([
        'C',
        at[0] + k * (x1 - at[0]),
        at[1] + k * (y1 - at[1]),
        x2 + k * (x1 - x2),
        y2 + k * (y1 - y2),
        x2,
        y2,
      ]);
    }
    // A conic ends with its weight, so its last two numbers are not its end point as they are for
    // the other verbs.
    if (verb !== PathKit.CLOSE_VERB) at = verb === PathKit.CONIC_VERB ? [c[2], c[3]] : c.slice(-2);
  }
  return contours;
}

/**
 * Replaces each curve by eight chords, through points at 1/8 to 7/8 of its parameter and its end.
 * That is enough to tell direction and nesting; the curves themselves go into the output
 * unchanged.
 */
const polygonOf = (contour) => {
  const points = [];
  let [x0, y0] = [0, 0];
  for (const [kind, ...c] of contour) {
    const [x, y] = c.slice(-2);
    for (let i = 1; kind.match(/[QC]/) && i < 8; i++) {
      const [t, u] = [i / 8, 1 - i / 8];
      // Takes the start, two controls and the end. A quadratic curve has one control, so its third
      // argument is ignored.
      const mix = (a, b, d, e) =>
        kind === 'Q'
          ? u * u * a + 2 * u * t * b + t * t * e
          : u ** 3 * a + 3 * u * u * t * b + 3 * u * t * t * d + t ** 3 * e;
      points.push([mix(x0, c[0], c[2], x), mix(y0, c[1], c[3], y)]);
    }
    points.push([x, y]);
    [x0, y0] = [x, y];
  }
  return points;
};
/**
 * The signed area: positive for clockwise contours where y points down, as in SVG. The triangle
 * (0,0), (1,0), (1,1) gives 0.5, and its reverse -0.5.
 */
const area = (points) =>
  points.reduce(
    (sum, [x, y], i) => sum + x * points[(i + 1) % points.length][1] - y * points[(i + 1) % points.length][0],
    0,
  ) / 2;
/**
 * Counts the edges that a ray to the right of the point crosses; an odd count means inside. The
 * first comparison lets only edges with ends on different sides through, so v - y is never 0 in
 * the division.
 */
const inside = ([px, py], points) =>
  points.reduce((odd, [x, y], i) => {
    const [u, v] = points[(i + 1) % points.length];
    return y > py !== v > py && px < ((u - x) * (py - y)) / (v - y) + x ? !odd : odd;
  }, false);

/**
 * Walks the commands backwards, and each one then ends where it used to begin. M A, L B, C c1 c2 D
 * becomes M D, C c2 c1 B, L A: the controls of a cubic curve change places too.
 */
function reversed(contour) {
  const ends = contour.map((command) => command.slice(-2));
  const back = [['M', ...ends.at(-1)]];
  for (let i = contour.length - 1; i > 0; i--) {
    const [kind, ...c] = contour[i];
    const controls = kind === 'C' ? [c[2], c[3], c[0], c[1]] : c.slice(0, -2);
    back.push([kind, ...controls, ...ends[i - 1]]);
  }
  return back;
}

/** Path data whose holes run against their surroundings, so that fonts and both fill rules draw the same. */
function pathData(path) {
  const contours = contoursOf(path);
  const polygons = contours.map(polygonOf);
  return contours
    .map((contour, i) => {
      // The number of other contours around this one. One point is enough to test, provided that
      // the contours don't cross, which the union before it sees to.
      const depth = polygons.filter((other, j) => j !== i && inside(polygons[i][0], other)).length;
      // Even depths get a positive area and odd ones a negative area. In a ring the outer edge has
      // depth 0 and the hole depth 1, so they run in opposite directions.
      const turned = area(polygons[i]) > 0 === (depth % 2 === 0) ? contour : reversed(contour);
      return `${turned.map(([kind, ...c]) => kind + c.map(round).join(' ')).join('')}Z`;
    })
    .join('');
}

/**
 * The side of the square grid that zoom refers to, in units of the drawings.
 */
const grid = 256;

/** The outline of each layer of a shape, drawn in the middle of a box. */
function fitted(shape, width, height, { zoom = 1.12, fill }) {
  // The bounds are taken of all layers together and each layer gets the same transformation, so
  // the parts keep their places relative to each other.
  const layers = shape.split('+').flatMap((part) => layersOf(readSvg(part)));
  const all = union(layers);
  const { fLeft: left, fTop: top, fRight: right, fBottom: bottom } = all.computeTightBounds();
  const toFit = Math.min(width / (right - left), height / (bottom - top));
  // In a picture of 96 by 96 pixels, zoom 1.12 gives the scale 0.42, and a shape 200 units wide
  // becomes 84 pixels wide. A shape 256 units wide would overflow, so the second term limits it to
  // 98 % of the picture. With fill, zoom and this limit don't apply.
  const scale = fill ? fill * toFit : Math.min((zoom * Math.min(width, height)) / grid, 0.98 * toFit);
  const x = width / 2 - (scale * (left + right)) / 2;
  const y = height / 2 - (scale * (top + bottom)) / 2;
  return layers.map((layer) => layer.transform(scale, 0, x, 0, scale, y, 0, 0, 1));
}

/**
 * Merges overlapping parts into one outline, which also keeps the overlaps of shapes joined by +
 * from being taken for holes.
 */
function union(layers) {
  const all = PathKit.NewPath();
  for (const layer of layers) all.op(layer, PathKit.PathOp.UNION);
  return all;
}

// ---- White pictures: only their transparency varies, so sixteen steps of it suffice ------------------------------

function pngChunk(type, data) {
  // The 12 extra bytes are length, type and checksum, 4 each. The length counts the data alone,
  // while the checksum covers type and data.
  const chunk = Buffer.alloc(data.length + 12);
  chunk.writeUInt32BE(data.length);
  chunk.write(type, 4, 'latin1');
  data.copy(chunk, 8);
  chunk.writeUInt32BE(crc32(chunk.subarray(4, data.length + 8)), data.length + 8);
  return chunk;
}

/**
 * Expects one byte of opacity a pixel, row by row. The header asks for 4 bits a pixel (byte 8) and
 * colours from a palette (byte 9); its last three bytes stay 0, the standard methods without
 * interlacing.
 */
function whitePng(alpha, width, height) {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width);
  header.writeUInt32BE(height, 4);
  header[8] = 4;
  header[9] = 3;
  // Each row starts with a filter byte, left at 0 for no filter, and holds two pixels a byte: 96
  // pixels take 49 bytes, and an odd width leaves half a byte unused.
  const line = 1 + Math.ceil(width / 2);
  const pixels = Buffer.alloc(line * height);
  // The left pixel of a pair goes into the upper four bits. An opacity of 200 becomes step 12,
  // which the transparency table below turns back into 204.
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      pixels[y * line + 1 + (x >> 1)] |= Math.round(alpha[y * width + x] / 17) << (x & 1 ? 0 : 4);
  // The order matters: the palette of sixteen whites comes before its transparencies, and both
  // before the pixels.
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    pngChunk('IHDR', header),
    pngChunk('PLTE', Buffer.alloc(48, 255)),
    pngChunk('tRNS', Buffer.from(Array.from({ length: 16 }, (_, step) => step * 17))),
    pngChunk('IDAT', deflateSync(pixels, { level: 9 })),
    pngChunk('IEND', Buffer.alloc(0)),
  ]);
}

const svgOf = (width, height, content) =>
  Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`);

async function buildIcons() {
  for (const [name, [shape, { points = 24, ...fit } = {}]] of Object.entries(icons)) {
    // Makes a pair of either form: 24 flattens to two numbers and becomes [24, 24], while [14, 20]
    // flattens to four and is taken as it is.
    const [w, h] = [points, points].flat().length === 2 ? [points, points] : points;
    // At least 4 pixels a point, and at least 96 pixels on the shorter side: 24 points give 96
    // pixels, 72 give 288, and [14, 20] gives 96 by 137.
    const scale = Math.max(4, 96 / Math.min(w, h));
    const [width, height] = [Math.round(w * scale), Math.round(h * scale)];
    const path = pathData(union(fitted(shape, width, height, fit)));
    const alpha = await sharp(svgOf(width, height, `<path d="${path}"/>`))
      .ensureAlpha()
      .extractChannel('alpha')
      .raw()
      .toBuffer();
    save(`icons/${name}.png`, whitePng(alpha, width, height));
  }
  const iconSet = dirname(dirname(require.resolve('@phosphor-icons/core')));
  save('icons/LICENSE.txt', readFileSync(join(iconSet, 'LICENSE')));
}

// ---- Coloured pictures ----------------------------------------------------------------------------------------------

/** A drawing with its colours ($name) and shapes of the icon set (d="@shape") filled in. */
function drawing(name, colours) {
  // Shapes are inserted at their original size and position, so the drawing itself has to place
  // them.
  return readFileSync(join(here, 'images', `${name}.svg`), 'utf8')
    .replace(
      /"@([^"]+)"/g,
      (_, shape) => `"${pathData(union(shape.split('+').flatMap((part) => layersOf(readSvg(part)))))}"`,
    )
    .replace(/\$(\w+)/g, (_, colour) => {
      // Stops a drawing from being saved with an unfilled colour. The dark palette has no
      // operator, for one, so a dark drawing that names it needs it from its set.
      if (!colours[colour]) throw new Error(`${name}.svg names the colour ${colour}, which no palette has.`);
      return colours[colour];
    });
}

/**
 * Sets the density so that the SVG is rendered at the final width at once, not enlarged from
 * pixels: a viewBox 160 wide drawn at 480 gives 216. The viewBox has to start at 0 0. Proportions
 * that differ from the wished size are stretched.
 */
function paint(svg, width, height) {
  const density = (72 * width) / Number(/viewBox="0 0 ([\d.]+)/.exec(svg)[1]);
  return sharp(Buffer.from(svg), { density }).resize(Math.round(width), Math.round(height), { fit: 'fill' });
}

/**
 * Without dithering, areas of one colour stay even instead of being speckled.
 */
const flat = { palette: true, colours: 64, effort: 10, dither: 0, compressionLevel: 9 };

async function buildImages() {
  for (const {
    drawing: name,
    size: [width, height],
    scale = 3,
    opaque,
    set = {},
    ...files
  } of images) {
    for (const variant of ['light', 'dark']) {
      // An entry with one file names it as light and is therefore drawn with the light palette.
      if (!files[variant]) continue;
      // The picture's own colours come last, so they override the palette's.
      const svg = drawing(name, { ...palettes[variant], ...set[variant] });
      const picture = paint(svg, width * scale, height * scale);
      save(files[variant], await (opaque ? picture.removeAlpha() : picture).png(flat).toBuffer());
    }
  }
}

// ---- Icon font ----------------------------------------------------------------------------------------------------

const em = 1024;
/**
 * 64 units, which leaves an ascent of 960 and a descent of -64. The 6.25 in the metrics of
 * selection.json is the same value in percent and has to change with it.
 */
const baseline = 0.0625 * em;

/** One selection record for a glyph, its outlines drawn in a box of its width and the em square's height. */
function glyphRecord({ name, code, width = em, shape, fill = 0.9, layers: apart, fills }, id) {
  const layers = fitted(shape, width, em, { fill });
  const paths = (apart ? layers : [union(layers)]).map(pathData);
  const attrs = paths.map((_, layer) => (fills ? { fill: fills[layer] } : {}));
  // Each coloured layer takes a code point of its own, counted up from code: bancontact has
  // 0xe909, 0xe90a and 0xe90b. The codes after such a glyph have to stay free for its layers.
  const codes = fills && { codes: fills.map((_, layer) => code + layer) };
  return {
    icon: {
      paths,
      ...(width === em ? {} : { width }),
      attrs,
      isMulticolor: Boolean(fills),
      isMulticolor2: false,
      tags: [name],
      grid: 0,
    },
    attrs,
    properties: { order: id + 1, id, name, prevSize: 32, code, ...codes },
    setIdx: 0,
    setId: 7,
    iconIdx: id,
  };
}

async function buildIconFont() {
  const records = glyphs.map(glyphRecord);
  // Records leave out a width equal to the em square, hence the default. Without codes, all layers
  // are joined into one character, even if the record keeps them apart.
  const characters = records.flatMap(({ icon: { paths, width = em }, properties: { code, codes } }) =>
    (codes ? paths : [paths.join('')]).map((path, layer) => {
      // Fonts count y upwards from the baseline: the top of the box, 0, goes to 960 and its
      // bottom, 1024, to -64. The mirroring turns the direction of every contour round, so
      // pathData has to set it again below.
      const upright = PathKit.FromSVGString(path).transform(1, 0, 0, 0, -1, em - baseline, 0, 0, 1);
      const character = (code + layer).toString(16);
      return `<glyph glyph-name="u${character}" unicode="&#x${character};" horiz-adv-x="${width}" d="${pathData(upright)}"/>`;
    }),
  );
  const font = `<?xml version="1.0"?><svg xmlns="http://www.w3.org/2000/svg"><defs><font id="icomoon" horiz-adv-x="${em}"><font-face font-family="icomoon" units-per-em="${em}" ascent="${em - baseline}" descent="${-baseline}"/><missing-glyph horiz-adv-x="${em}"/><glyph unicode=" " horiz-adv-x="${em / 2}" d=""/>${characters.join('')}</font></defs></svg>`;
  // A fixed time stamp keeps the bytes equal from run to run.
  const ttf = Buffer.from(
    svg2ttf(font, { ts: 0, version: '1.0', description: 'Icons of the app', url: '' }).buffer,
  );
  save('iconFont/icomoon.ttf', ttf);
  save('iconFont/icomoon.woff2', Buffer.from(await wawoff2.compress(ttf)));
  save(
    'iconFont/selection.json',
    json({
      IcoMoonType: 'selection',
      icons: records,
      height: em,
      metadata: { name: 'icomoon' },
      preferences: {
        showGlyphs: true,
        showQuickUse: true,
        showQuickUse2: true,
        showSVGs: true,
        fontPref: {
          prefix: 'icon-',
          metadata: { fontFamily: 'icomoon' },
          metrics: { emSize: em, baseline: 6.25, whitespace: 50 },
          embed: false,
        },
        imagePref: { prefix: 'icon-', png: true, useClassSelector: true, color: 0, bgColor: 16777215 },
        historySize: 50,
        showCodes: true,
        gridSize: 16,
      },
    }),
  );
  // A short table from name to code points, with colours only for glyphs that have them: bin gets
  // codes [59904] and no fills.
  save(
    'iconFont/glyphs.json',
    json(
      Object.fromEntries(
        records.map(({ attrs, properties }) => {
          const fills = attrs.map(({ fill }) => fill);
          return [
            properties.name,
            { codes: properties.codes ?? [properties.code], ...(fills.some(Boolean) ? { fills } : {}) },
          ];
        }),
      ),
    ),
  );
}

// ---- Loader -------------------------------------------------------------------------------------------------------

/** A train of three carriages that runs round a track shaped like a lying eight; README.md tells the format. */
function buildLoader() {
  // Reach is the distance from the crossing to the centre of either loop. Reach, radius and half
  // the widest line, 25 + 12 + 3.75 = 40.75, have to fit into half the width, 41.5.
  const [width, height, radius, reach] = [83, 34, 12, 25];
  const [x, y] = [width / 2, height / 2];
  // The straights touch the loops as tangents from the crossing. That gives an angle of about
  // 0.50, straights of 21.93 and arcs of about 237 degrees, more than half a circle, hence the
  // large-arc flag.
  const angle = Math.asin(radius / reach);
  const straight = Math.sqrt(reach ** 2 - radius ** 2);
  const [dx, dy] = [straight * Math.cos(angle), straight * Math.sin(angle)];
  // Four straights and two arcs, about 187.16. The dashes below depend on it, so it has to match
  // the path.
  const length = 4 * straight + 2 * radius * (Math.PI + 2 * angle);
  const arc = (sweep, toX, toY) => `A${radius} ${radius} 0 1 ${sweep} ${round(toX)} ${round(toY)}`;
  const line = (toX, toY) => `L${round(toX)} ${round(toY)}`;
  // Right loop first, then straight through the crossing into the left one. The sweep changes from
  // 1 to 0 because the track bends the other way there.
  const d = `M${x} ${y}${line(x + dx, y - dy)}${arc(1, x + dx, y + dy)}${line(x - dx, y - dy)}${arc(0, x - dx, y + dy)}Z`;

  const [carriage, coupling, sleeper] = [7, 7.2, 1.4];
  const train = [carriage, coupling, carriage, coupling, carriage];
  // The train is 35.4 long, so about 151.76 stays empty. Dashes and gaps together make exactly one
  // lap, so just one train is on the track.
  const free = length - train.reduce((sum, part) => sum + part);
  // The sleepers repeat 42 times a lap, 1.4 long with gaps of 3.06. The offset of the train moves
  // by a whole lap, so its last position equals its first and the loop has no jump.
  const paths = [
    { d, strokeWidth: 7.5, opacity: 0.3, dash: [sleeper, round(length / 42 - sleeper)] },
    { d, strokeWidth: 1.6, opacity: 0.45 },
    { d, strokeWidth: 6, round: true, dash: [...train, round(free)], dashOffset: [0, round(-length)] },
  ];
  save(
    'loader.json',
    json({ name: 'train', width, height, duration: 2800, layers: [{ name: 'animation', paths }] }),
  );
}

// ---- Typeface -----------------------------------------------------------------------------------------------------

/** Gives the digits the face's even-width forms, so that times and prices line up everywhere. */
function withEvenDigits(font) {
  const u16 = (at) => font.readUInt16BE(at);
  const u32 = (at) => font.readUInt32BE(at);
  // Finds a table's 16-byte record in the font's directory and returns the place of the record,
  // not of the table. The table's offset stands 8 bytes into it, its length 12.
  const entryOf = (tag) => {
    const entry = Array.from({ length: u16(4) }, (_, i) => 12 + 16 * i).find(
      (at) => font.toString('latin1', at, at + 4) === tag,
    );
    if (!entry) throw new Error(`The typeface has no table ${tag}.`);
    return entry;
  };

  // Which character has which glyph: the character map of format 4, in runs of consecutive characters.
  const cmap = u32(entryOf('cmap') + 8);
  const map = Array.from({ length: u16(cmap + 2) }, (_, i) => cmap + u32(cmap + 8 + 8 * i)).find(
    (at) => u16(at) === 4,
  );
  // Twice the number of runs, so it is also the length in bytes of each of the four parallel
  // arrays: ends, starts, deltas and offsets. Two bytes of padding follow the ends, hence the + 2
  // below.
  const size = u16(map + 6);
  const glyphOf = new Map();
  for (let run = map + 14; run < map + 14 + size; run += 2) {
    const [end, start, delta, offset] = [
      u16(run),
      u16(run + size + 2),
      u16(run + 2 * size + 2),
      u16(run + 3 * size + 2),
    ];
    // 0xffff only closes the list and stands for no character.
    for (let character = start; character <= end && character < 0xffff; character++) {
      // An offset counts from the place where it is itself stored. Without one, the character's
      // own number is the base. Adding the delta wraps at 65536.
      const glyph = offset ? u16(run + 3 * size + 2 + offset + 2 * (character - start)) : character;
      if (glyph) glyphOf.set(character, (glyph + delta) & 0xffff);
    }
  }

  // Which glyph has which even-width form: the single substitutions of the feature 'tnum'.
  const gsub = u32(entryOf('GSUB') + 8);
  const [features, lookups] = [gsub + u16(gsub + 6), gsub + u16(gsub + 8)];
  const feature = Array.from({ length: u16(features) }, (_, i) => features + 2 + 6 * i).find(
    (at) => font.toString('latin1', at, at + 4) === 'tnum',
  );
  // Follows the feature's first lookup and, below, that lookup's first subtable; others are not
  // looked at.
  const lookup = lookups + u16(lookups + 2 + 2 * u16(features + u16(feature + 4) + 4));
  const table = lookup + u16(lookup + 6);
  const coverage = table + u16(table + 2);
  const list = (count, item) => Array.from({ length: count }, (_, i) => item(i));
  // The glyphs that the subtable replaces, in order, given either singly or as ranges. A glyph's
  // position in this list is its index into the replacements.
  const covered =
    u16(coverage) === 1
      ? list(u16(coverage + 2), (i) => u16(coverage + 4 + 2 * i))
      : list(u16(coverage + 2), (i) => coverage + 4 + 6 * i).flatMap((at) =>
          list(u16(at + 2) - u16(at) + 1, (i) => u16(at) + i),
        );
  for (let digit = 0x30; digit <= 0x39; digit++) {
    const place = covered.indexOf(glyphOf.get(digit));
    if (u16(lookup) !== 1 || place < 0)
      throw new Error('The typeface has no even-width digits where the build looks for them.');
    // Format 1 adds one number to each glyph; the other format lists a replacement for each
    // position.
    glyphOf.set(
      digit,
      u16(table) === 1 ? (covered[place] + u16(table + 4)) & 0xffff : u16(table + 6 + 2 * place),
    );
  }

  // A new character map, one run a character; the subsetter packs it.
  const characters = [...glyphOf.keys()].sort((a, b) => a - b);
  // A delta leads from character to glyph, modulo 65536: character 48 with glyph 20 gets 65508.
  // The last run is the required end mark, and its delta of 1 sends 0xffff to glyph 0.
  const runs = [...characters.map((c) => [c, (glyphOf.get(c) - c) & 0xffff]), [0xffff, 1]];
  // Six words of table header and encoding record, then the head of the format 4 map. Its length
  // has to fit into 16 bits, so there is room for 8189 runs with the end mark; with more, writing
  // the words throws.
  const words = [0, 1, 3, 1, 0, 12, 4, 16 + 8 * runs.length, 0, 2 * runs.length, 0, 0, 0];
  words.push(
    ...runs.map(([c]) => c),
    0,
    ...runs.map(([c]) => c),
    ...runs.map(([, delta]) => delta),
    ...runs.map(() => 0),
  );
  const added = Buffer.alloc(2 * words.length);
  for (const [i, word] of words.entries()) added.writeUInt16BE(word, 2 * i);
  // Tables have to start at a multiple of four: a font of 10 bytes gets 2 bytes of padding. With
  // the new map at the end, the other tables keep their offsets, and only the record of cmap has
  // to be pointed elsewhere.
  const changed = Buffer.concat([font, Buffer.alloc(-font.length & 3), added]);
  changed.writeUInt32BE(changed.length - added.length, entryOf('cmap') + 8);
  changed.writeUInt32BE(added.length, entryOf('cmap') + 12);
  return changed;
}

async function buildTypeface() {
  const text = letters
    .flatMap(([from, to]) => Array.from({ length: to - from + 1 }, (_, i) => String.fromCodePoint(from + i)))
    .join('');
  for (const [face, file] of Object.entries(faces)) {
    // The digits are changed before the subsetting, so that the even-width glyphs are the ones the
    // text reaches and keeps.
    const whole = withEvenDigits(readFileSync(require.resolve(file)));
    const ttf = await subsetFont(whole, text, { targetFormat: 'truetype' });
    save(`fonts/${face}.ttf`, ttf);
    save(`fonts/${face}.woff2`, Buffer.from(await wawoff2.compress(ttf)));
  }
  save('fonts/OFL.txt', readFileSync(require.resolve(faceLicence)));
}

await buildTypeface();
await buildIconFont();
await buildIcons();
await buildImages();
buildLoader();
// Stays last. If a builder throws, the run ends before this line and nothing is deleted.
removeStale();
