import type * as Phone from '../upload';

/** Sends a real multipart request. The file's content is its own URI. */
export const uploadFile: typeof Phone.uploadFile = async ({ url, file, info, signal }) => {
  const body = [
    ['--part', `Content-Disposition: form-data; name="files"; filename="${file.name}"`, `Content-Type: ${file.type}`, '', file.uri],
    ['--part', 'Content-Disposition: form-data; name="info"', '', info],
    ['--part--', ''],
  ];
  const headers = { 'Content-Type': 'multipart/form-data; boundary=part' };
  const response = await fetch(url, { method: 'POST', headers, body: body.flat().join('\r\n'), signal });
  return { status: response.status, body: await response.text() };
};
