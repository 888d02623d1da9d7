/*
 * Draws a page of printable labels, each with a QR code and a bar code of the same text. The codes
 * of assets, buildings and washroom spots are gathered into one list, which is then rendered as
 * plain HTML and SVG. Enlarging needs no script: each label links to its own id, and the style
 * spreads the targeted label over the whole page.
 */
import { Page, type Module } from '../../module';
import type { Organisation } from '../../organisation';
import { escaped } from '../../text';
import { allPlaces } from '../places/lookups';
import { washroomSpots } from '../washroom/data';
import { assetsOf } from './state';

type Label = { code: string; name: string; place: string };

/** Every asset, building and washroom code. */
function labelsOf(organisation: Organisation): Label[] {
  // Several places may share a building; the map keeps one entry for each building code, so a
  // building gets a single label.
  const buildings = new Map(
    allPlaces.map(({ BuildingCode, BuildingName, ContractName }) => [BuildingCode, { BuildingName, ContractName }]),
  );
  // Asset barcodes may be numbers, so they become strings before they are drawn.
  return [
    ...assetsOf(organisation).map(({ AssetBarcode, EquipmentName, BuildingName, SpotName }) => ({
      code: String(AssetBarcode),
      name: EquipmentName,
      place: `${BuildingName}, ${SpotName}`,
    })),
    ...[...buildings].map(([code, { BuildingName, ContractName }]) => ({ code, name: BuildingName, place: ContractName })),
    ...washroomSpots.map(({ SpotCode, SpotName, BuildingName, FloorName }) => ({
      code: SpotCode,
      name: SpotName,
      place: `${BuildingName}, ${FloorName}`,
    })),
  ];
}

const style = `
  body { margin: 24px; font: 14px/1.4 sans-serif; color: #111 }
  main { display: grid; grid-template-columns: repeat(auto-fill, minmax(220px, 1fr)); gap: 24px }
  a { display: grid; grid-template-rows: auto auto 1fr auto; gap: 8px; padding: 16px; border: 1px solid #dde4ed; border-radius: 10px; color: inherit; text-decoration: none; text-align: center; break-inside: avoid }
  a svg { width: 100%; max-height: 180px }
  a .bars { max-height: 48px }
  a:target { position: fixed; inset: 0; z-index: 1; place-content: center; grid-template-rows: none; background: #fff; border: 0; font-size: 24px }
  a:target svg { width: min(80vw, 60vh); max-height: none; margin: auto }
  @media print { p { display: none } }`;

export const labels: Module = {
  paths: {
    /** Printable labels. A tap enlarges one, so that a phone can scan it from the screen. */
    labels: {
      method: 'GET',
      headers: 'none',
      answer: async ({ organisation }) => {
        // Loaded when labels are asked for, not together with this module; later calls reuse it.
        const { toSVG } = await import('bwip-js/node');
        const drawn = labelsOf(organisation).map(({ code, name, place }, index) => {
          // The class goes into the first svg tag, so that the style can keep the bars at 48px
          // among the other labels.
          const bars = toSVG({ bcid: 'code128', text: code, height: 10 }).replace('<svg', '<svg class="bars"');
          const square = toSVG({ bcid: 'qrcode', text: code });
          // The index is both the id and the link target, so it has to be unique within the page.
          // Names and codes are escaped because they are put straight into the markup.
          return `<a id="${index}" href="#${index}">${square}<b>${escaped(code)}</b><span>${escaped(name)}<br>${escaped(place)}</span>${bars}</a>`;
        });
        return new Page(`<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Labels of ${escaped(organisation.name)}</title><style>${style}</style>
<h1>${escaped(organisation.name)}</h1><p>Tap a label to show it alone, then scan it with the app. Go back to see all of them.</p>
<main>${drawn.join('\n')}</main></html>`);
      },
    },
  },
};
