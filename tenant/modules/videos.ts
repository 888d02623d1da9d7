/*
 * Takes video uploads as multipart forms, keeps them in memory per organisation and serves them
 * back by file name. An upload is split by readParts, checked and stored in videosOf, where the
 * GET path finds it again.
 */
import { rows } from '../answers';
import { BadRequest, Page, type Call, type Module } from '../module';
import { perOrganisation } from '../organisation';

/** The uploaded video files, by name. */
export const videosOf = perOrganisation(() => new Map<string, Buffer>());

/** Splits a multipart body into its parts, by field name. Contents are read as Latin-1, which keeps every byte. */
function readParts({ headers, body }: Call) {
  const boundary = /^multipart\/form-data;.*boundary="?([^";]+)/.exec(headers['content-type'] ?? '')?.[1];
  if (!boundary) throw new BadRequest('A video is sent as a multipart form');
  // Splitting at the delimiter leaves the text before the first part and the closing dashes after
  // the last one, and the slice drops both. A form with two parts gives four pieces, of which the
  // middle two remain.
  const parts = (body.file as Buffer).toString('latin1').split(`--${boundary}`).slice(1, -1);
  return new Map(
    parts.map((part) => {
      const headEnd = part.indexOf('\r\n\r\n');
      const find = (pattern: RegExp) => pattern.exec(part.slice(0, headEnd))?.[1] ?? '';
      // The content starts after the four characters of the blank line and ends before the line
      // break that precedes the next delimiter, hence the 4 and the -2.
      const details = { name: find(/filename="([^"]*)"/), type: find(/content-type: *(\S+)/i), content: part.slice(headEnd + 4, -2) };
      // The leading semicolon and space keep the pattern from matching inside filename.
      return [find(/; name="([^"]*)"/), details];
    }),
  );
}

export const videos: Module = {
  writes: ['uploadVideo/'],
  paths: {
    'uploadVideo/': {
      headers: 'none',
      answer: (call) => {
        const parts = readParts(call);
        const file = parts.get('files');
        if (!file?.content || !/^[\w.]+$/.test(file.name)) throw new BadRequest('The part "files" must hold a named file');
        if (!['video/mp4', 'video/mov'].includes(file.type)) throw new BadRequest(`A video has no type ${file.type}`);
        // The text is compared as a whole, so the order of the keys and the spelling
        // videoDiscription are part of the format.
        if (parts.get('info')?.content !== JSON.stringify({ videoTitle: file.name, videoDiscription: file.type }))
          throw new BadRequest('The part "info" must repeat the name and type of the file');
        // Writing back as Latin-1 restores the original bytes. A second upload under the same name
        // replaces the first.
        videosOf(call.organisation).set(file.name, Buffer.from(file.content, 'latin1'));
        return rows([], 'Uploaded');
      },
    },
    'videos/*': {
      method: 'GET',
      headers: 'none',
      answer: ({ organisation, path }) => {
        const content = videosOf(organisation).get(path.slice('videos/'.length));
        if (!content) throw new BadRequest(`No video at ${path}`);
        return new Page(content, path.endsWith('.webm') ? 'video/webm' : 'video/mp4');
      },
    },
  },
};
