/*
 * Answers for the pictures of an asset, which come from two sources: SVG drawings made here on
 * request and photos held in the organisation's media. The merged list feeds both the token path
 * and the ASSETIMAGE query, so the two show the same pictures in the same order. The addresses
 * given for drawings are answered by paths that are built once, at load, from the asset register.
 * Numbers and addresses of drawings are worked out from the asset id, so nothing about them is
 * stored except their removal.
 */
import { rows } from '../../answers';
import { slotTests } from '../../layout';
import { Page, type Call, type Module, type Path, type Slot } from '../../module';
import { mediaOf, wasRemoved } from '../media';
import { picturePath, register, type Drawing } from './data';
import { pictureSelectFields } from './registryColumns';
import { checkFields } from './registryLists';

/** Drawings of the machines, each with its tag plate. */
const drawings: Record<Drawing, string> = {
  pump: '<circle cx="140" cy="130" r="55" fill="#0466DE"/><circle cx="140" cy="130" r="22" fill="#1E1E55"/><path d="M195 105h100v50H195z" fill="#7D8A9A"/><path d="M125 30h30v50h-30z" fill="#B3261E"/>',
  air: '<path d="M60 60h240v130H60z" fill="#B8C3D0"/><circle cx="130" cy="125" r="45" fill="#F2F5F9"/><path d="M130 80v90M85 125h90" stroke="#52606F" stroke-width="10"/><path d="M210 80h70v90h-70z" fill="#7D8A9A"/>',
  panel:
    '<path d="M90 30h180v170H90z" fill="#DDE4ED"/><path d="M180 30v170" stroke="#52606F" stroke-width="3"/><path d="M110 60h40v20h-40zM210 60h40v20h-40z" fill="#2F7A12"/><path d="M165 110h8v40h-8zM187 110h8v40h-8z" fill="#1E1E55"/>',
  lift: '<path d="M90 20h180v185H90z" fill="#7D8A9A"/><path d="M105 35h70v170h-70zM185 35h70v170h-70z" fill="#DDE4ED"/><circle cx="290" cy="120" r="8" fill="#0466DE"/>',
  tank: '<path d="M110 60h140v140H110z" fill="#A2C8F6"/><ellipse cx="180" cy="60" rx="70" ry="18" fill="#DCEBFB"/><path d="M250 170h50v14h-50z" fill="#52606F"/>',
};

/**
 * SVG paints in document order, so the ground comes first, then the floor strip, the machine and
 * the white plate, with the tag text last.
 */
const picture = (drawing: Drawing, tag: string, ground: string) =>
  new Page(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 240"><path fill="${ground}" d="M0 0h360v240H0z"/><path fill="#52606F" d="M0 200h360v40H0z"/>${drawings[drawing]}<path fill="#fff" d="M100 208h160v24H100z"/><text x="180" y="225" font-family="sans-serif" font-size="14" text-anchor="middle" fill="#1E1E55">${tag}</text></svg>`,
    'image/svg+xml',
  );

/**
 * One ground for each picture index. An asset has at most two drawings (id 7 gives 1 + 7 % 2 = 2),
 * so a higher count in countOf needs more grounds here, or the extra addresses have no path.
 */
const grounds = ['#F2F5F9', '#FDF6D8'];
/** The newest assets have not been photographed yet. */
const countOf = (id: number) => (id >= 600 ? 0 : 1 + (id % 2));

/** The address of an asset's first picture, if it has one. */
export const firstPicture = (base: string, id: number): string | null => (countOf(id) > 0 ? base + picturePath(id, 0) : null);

/** The media form for asset photos. */
const form = 43;

/** An asset's sample pictures, then those taken in the app. */
function picturesOf({ organisation, base }: Call, assetId: Slot) {
  // An id that is not a number becomes NaN, and Array.from turns a NaN length into an empty list.
  const id = Number(assetId);
  // Asset 7 gets the ids 900070 and 900071. The factor 10 keeps neighbouring assets apart as long
  // as one has no more than ten drawings.
  const samples = Array.from({ length: countOf(id) }, (_, index) => ({
    AdminImageIDPK: 900_000 + id * 10 + index,
    ImageName: `asset-${id}-${index + 1}.svg`,
    ImgPath: base + picturePath(id, index),
  }));
  const taken = mediaOf(organisation)
    .filter((medium) => medium.form === form && medium.owner === String(assetId))
    .map((medium) => ({
      AdminImageIDPK: medium.id,
      ImageName: medium.name,
      ImgPath: `${base}media/${medium.id}`,
      content: medium.content,
    }));
  // Filtering comes after numbering, so removing the first drawing leaves the second with its own
  // id and address.
  return [...samples.filter(({ AdminImageIDPK }) => !wasRemoved(organisation, AdminImageIDPK)), ...taken];
}

const pictureList: Path = {
  headers: 'token',
  answer: (call) => {
    const paging = { PageIndex_int: 1, PageSize_int: 10, Type_varchar: 'AdminImageID' };
    checkFields(call, pictureSelectFields, { TransID_varchar: slotTests.id, ModFormID_varchar: form, ...paging });
    const TransID = call.slots.TransID_varchar;
    // The page size in the layout is 10, hence the cut. The mapping also drops the content of
    // photos, so the list carries addresses only.
    return rows(
      picturesOf(call, TransID)
        .slice(0, 10)
        .map(({ AdminImageIDPK, ImageName, ImgPath }) => ({ AdminImageIDPK, ImageName, ImgPath, TransID })),
    );
  },
};

export const assetPictures: Module = {
  queries: {
    // Only photos have a content field, and its presence decides whether the row carries the
    // content itself or an address.
    ASSETIMAGE: ({ p6 }, call) =>
      rows(picturesOf(call, p6).map((row) => ({ ImageType: 1, FilePath: 'content' in row ? row.content : row.ImgPath }))),
  },
  paths: {
    'AdminImageRegistry_Select/': pictureList,
    ...Object.fromEntries(
      register.flatMap(({ AssetIDPK, AssetTagNo, drawing }) =>
        grounds.map((ground, index): [string, Path] => [
          picturePath(AssetIDPK, index),
          { method: 'GET', headers: 'none', answer: () => picture(drawing, AssetTagNo, ground) },
        ]),
      ),
    ),
  },
};
