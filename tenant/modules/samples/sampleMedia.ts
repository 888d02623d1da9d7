/*
 * Gives work orders sample photos, sounds, a video and a signature, and serves some of the files
 * behind them. A form number and an owner id pick the work order; `samplesOf` turns it into
 * samples, and `sampleMediaRows` turns those into list rows whose paths start with the caller's
 * base. Nothing is stored: the rows are derived anew from the current work orders on each call. An
 * owner never has more than five samples, so ten row ids per owner are enough: owner 42 gets
 * 1000420 to 1000424 at most.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { refused } from '../../answers';
import { Page, type Module, type Path, type Slot, type Slots } from '../../module';
import type { Organisation } from '../../organisation';
import { picturePath } from '../assets/data';
import { findWorkOrder, workOrders, type WorkOrder } from '../breakdown/data';
import { ticketsOf } from '../complaints/tickets';
import { plannedOrders } from '../scheduled/data';
import { workRecords } from '../scheduled/workRecords';

/**
 * `kind` ends up as the row's TransType and picks its ImgType. `path` is relative to the base, and
 * its last segment becomes the ImageName.
 */
type Sample = { kind: 'image' | 'sign' | 'video' | 'audio'; path: string };

const recordings: Sample[] = [
  { kind: 'video', path: 'samples/fan.mp4' },
  { kind: 'audio', path: 'samples/hum.wav' },
];
const signature: Sample = { kind: 'sign', path: 'samples/signature.svg' };
const types = { image: 'svg', sign: 'svg', video: 'mp4', audio: 'mp3' };

/**
 * An AssetID that is null, zero or not a number fails the comparison, so such a work order has no
 * photos.
 */
const photosOf = ({ columns: { AssetID } }: WorkOrder): Sample[] =>
  Number(AssetID) > 0 ? [0, 1].map((index) => ({ kind: 'image', path: picturePath(Number(AssetID), index) })) : [];

/** Whoever complains about a noise sends a recording of it. */
const noiseOf = ({ columns }: WorkOrder) => (columns.ComplaintNatureName === 'Abnormal noise' ? recordings : []);

/**
 * Ids are compared as strings, because an owner may arrive as a number or as text. An unknown
 * owner or form yields an empty list, not an error.
 */
function samplesOf(organisation: Organisation, form: number, owner: Slot): Sample[] {
  if (form === 290) {
    const order = findWorkOrder(organisation, owner);
    // A ticket that was registered in the app has only the photos that came with it.
    const isRegistered = ticketsOf(organisation).some(({ id }) => id === order?.id);
    return order && !isRegistered ? [...photosOf(order), ...noiseOf(order)] : [];
  }
  if (form === 784) {
    const order = plannedOrders(organisation).find(({ recordId }) => String(recordId) === String(owner));
    // The signature stands in only where the closed work order has no work record.
    return order?.step === 'closed' && !workRecords(organisation).has(order.id) ? [signature] : [];
  }
  if (form !== 700 && form !== 701) return [];
  const stage = form === 700 ? 'analysis' : 'execution';
  const order = workOrders(organisation).find((one) => String(one[stage]?.recordId) === String(owner));
  // The stage must be closed and have no `record`. This also proves that `order` exists for the
  // next line.
  const wasClosedEarlier = order?.[stage]?.step === 'closed' && !order[stage].record;
  return wasClosedEarlier ? [...photosOf(order), signature, ...noiseOf(order)] : [];
}

/** The list rows of the media that complaints and closed breakdown stages have from the start. */
export const sampleMediaRows = (organisation: Organisation, base: string, form: number, owner: Slot): Slots[] =>
  samplesOf(organisation, form, owner).map(({ kind, path }, index) => ({
    AdminImageIDPK: 1_000_000 + Number(owner) * 10 + index,
    ImageCode: null,
    ImageName: path.split('/').pop(),
    ImgPath: base + path,
    ImgType: types[kind],
    TransType: kind,
    TransID: Number(owner),
  }));

/** Four seconds of a pulsing hum, as an 8-bit WAV file. */
function hum(): Buffer {
  const rate = 8000;
  // The samples swing around 128, the silent level of 8-bit WAV, between 88 and 168, so they fit a
  // byte.
  const sound = Array.from({ length: 4 * rate }, (_, at) => 128 + 40 * Math.sin(at / 6) * Math.sin(at / 900));
  const header = Buffer.alloc(44);
  header.write('RIFF....WAVEfmt ....................data');
  // Keys are byte offsets into the header. Two 16-bit fields share one write: 0x1_0001 at 20 is
  // PCM with one channel, 0x8_0001 at 32 is one byte per frame with 8 bits per sample.
  const fields = { 4: 36 + sound.length, 16: 16, 20: 0x1_0001, 24: rate, 28: rate, 32: 0x8_0001, 40: sound.length };
  for (const [offset, value] of Object.entries(fields)) header.writeUInt32LE(value, Number(offset));
  return Buffer.concat([header, Buffer.from(sound)]);
}

const scribble =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 110"><path fill="#fff" d="M0 0h360v110H0z"/><path d="M50 80c30-80 50-60 20-10s40-40 50-15 20-20 35 0 25-30 40 0 50-10 110-15" fill="none" stroke="#1E1E55" stroke-width="3"/></svg>';

const file = (answer: Path['answer']): Path => ({ method: 'GET', headers: 'none', answer });

/**
 * The keys of the sample files repeat the paths in `recordings` and `signature`, so change both
 * together.
 */
export const sampleFiles: Module = {
  paths: {
    'samples/fan.mp4': file(() => new Page(readFileSync(join(__dirname, 'fan.mp4')), 'video/mp4')),
    'samples/hum.wav': file(() => new Page(hum(), 'audio/wav')),
    // The picture of empty lists. Only one organisation has its own.
    'Images/NoData.GIF': file(({ organisation }) =>
      organisation.key === 'north' ? new Page(readFileSync(join(__dirname, 'no-data.gif')), 'image/gif') : refused('Not found', 404),
    ),
    'samples/signature.svg': file(() => new Page(scribble, 'image/svg+xml')),
  },
};
