/*
 * Draws simple SVG pictures of buildings and doors and tells where to find them. The two queries
 * look up a place by id and return an address, and the paths built from the same places answer at
 * that address. The file names in both have to stay alike.
 */
import { rows } from '../../answers';
import { Page, type Module, type Path, type Query } from '../../module';
import { escaped } from '../../text';
import { places, type Place } from './data';

/**
 * The background comes first, because later shapes cover earlier ones.
 */
const drawing = (content: string, sky: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 240"><path fill="${sky}" d="M0 0h360v240H0z"/>${content}</svg>`;
/**
 * Escaped because the text becomes part of the SVG markup.
 */
const sign = (text: string, y: number) =>
  `<text x="180" y="${y}" font-family="sans-serif" font-size="14" text-anchor="middle" fill="#1E1E55">${escaped(text)}</text>`;

/** The street front of a building. */
function front({ BuildingID, BuildingCode }: Place) {
  // Gives 120, 160 or 200, so buildings differ but each looks the same every time. Building 101
  // gets 200, and with it five rows of six windows.
  const width = 120 + (BuildingID % 3) * 40;
  const windows = Array.from({ length: 5 * Math.floor(width / 30) }, (_, index) => {
    const x = 180 - width / 2 + 10 + 30 * (index % Math.floor(width / 30));
    return `<path fill="#A2C8F6" d="M${x} ${50 + 28 * Math.floor(index / Math.floor(width / 30))}h16v16h-16z"/>`;
  });
  const walls = `<path fill="#52606F" d="M0 215h360v25H0z"/><path fill="#F2F5F9" d="M${180 - width / 2} 35h${width}v180h-${width}z"/>`;
  return drawing(`${walls}${windows.join('')}<path fill="#1E1E55" d="M166 190h28v25h-28z"/>${sign(BuildingCode, 30)}`, '#DCEBFB');
}

/** The door to look for, with its sign. */
const door = ({ SpotCode }: Place) =>
  drawing(
    `<path fill="#B8C3D0" d="M0 205h360v35H0z"/><path fill="#0466DE" d="M130 60h100v145H130z"/><circle cx="218" cy="135" r="5" fill="#fff"/>${sign(SpotCode ?? '', 45)}`,
    '#F2F5F9',
  );

/**
 * Keeps the last spot of each building, which is enough because the front uses only building
 * columns.
 */
const buildings = [...new Map(places.map((place) => [place.BuildingID, place])).values()];
// Nobody has photographed the hospital yet.
const hasPictures = ({ BuildingCode }: Place) => !BuildingCode.startsWith('SAH');

const page = (draw: (place: Place) => string, place: Place): Path => ({
  method: 'GET',
  headers: 'none',
  // Drawn anew for each request from the place fixed when the path was made.
  answer: () => new Page(draw(place), 'image/svg+xml'),
});

/** The addresses of a place's pictures; a single "0" for none. */
const picturesOf =
  (kind: string, idOf: (place: Place) => unknown): Query =>
  ({ p2 }, { base }) => {
    const place = places.find((one) => String(idOf(one)) === String(p2));
    // A found picture is followed by the text "0" as a second row. An unknown id, or a building
    // without pictures, gives a single row with the number 0.
    return rows(
      place && hasPictures(place) ? [{ ImagePath: `${base}pictures/${kind}-${p2}.svg` }, { ImagePath: '0' }] : [{ ImagePath: 0 }],
    );
  };

/** Pictures of buildings and spots. */
export const placePictures: Module = {
  queries: {
    BUILDINGIMAGE: picturesOf('building', ({ BuildingID }) => BuildingID),
    SPOTIMAGE: picturesOf('spot', ({ SpotID }) => SpotID),
  },
  paths: Object.fromEntries([
    ...buildings.map((place) => [`pictures/building-${place.BuildingID}.svg`, page(front, place)]),
    ...places.map((place) => [`pictures/spot-${place.SpotID}.svg`, page(door, place)]),
  ]) as Record<string, Path>,
};
