/*
 * Produces a raw video file of one frame that Chromium plays as its camera. `createFilm` writes an
 * empty wall first, so the file is complete before a browser starts with `args`; each `show` then
 * overwrites it from position 0, which works because frames have equal length. Call `close` after
 * the browser has closed.
 */
import { closeSync, openSync, rmSync, writeSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { raw } from 'bwip-js/node';

const width = 1280;
const height = 720;
const header = `YUV4MPEG2 W${width} H${height} F30:1 Ip A1:1 C420jpeg\nFRAME\n`;
const grey = 0xa0;
const paper = 0xf0;
const black = 0x18;
const module = 12;

/** One camera frame: a label on a wall, or an empty wall. */
function picture(code: string | undefined): Buffer {
  // A full brightness plane is followed by two colour planes of a quarter each: 1280 × 720 × 3 / 2
  // = 1,382,400 bytes. The 0x80 that stays in the colour planes means no colour.
  const frame = Buffer.alloc((width * height * 3) / 2, 0x80);
  frame.fill(grey, 0, width * height);
  if (code === undefined) return frame;
  const [symbol] = raw({ bcid: 'qrcode', text: code }) as unknown as { pixs: number[]; pixx: number }[];
  const { pixs, pixx } = symbol!;
  const quiet = 4;
  // A symbol 21 modules wide gives (21 + 8) × 12 = 348 pixels. Above 52 modules the label would be
  // taller than the frame.
  const side = (pixx + 2 * quiet) * module;
  const [left, top] = [(width - side) / 2, (height - side) / 2];
  for (let y = 0; y < side; y += 1) {
    for (let x = 0; x < side; x += 1) {
      const [column, row] = [Math.floor(x / module) - quiet, Math.floor(y / module) - quiet];
      const dark = column >= 0 && column < pixx && row >= 0 && row < pixx && pixs[row * pixx + column] === 1;
      frame[(Math.floor(top) + y) * width + Math.floor(left) + x] = dark ? black : paper;
    }
  }
  return frame;
}

/** A one-frame video for Chromium's fake camera. Chromium rereads the file for every frame, so it can be changed during a test. */
export function createFilm() {
  const path = join(tmpdir(), `camera-${process.pid}-${Date.now()}.y4m`);
  const file = openSync(path, 'w');
  const show = (code?: string) => void writeSync(file, Buffer.concat([Buffer.from(header), picture(code)]), 0, undefined, 0);
  show();
  const args = ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${path}`];
  const close = () => {
    closeSync(file);
    rmSync(path);
  };
  return { args, show, close };
}
