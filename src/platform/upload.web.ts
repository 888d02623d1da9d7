/*
 * Posts the form with the browser's `fetch`, after reading the local file into a blob.
 */
import type * as Phone from './upload';

export const uploadFile: typeof Phone.uploadFile = async ({ url, file, info, signal }) => {
  const form = new FormData();
  form.append('files', new File([await (await fetch(file.uri)).blob()], file.name, { type: file.type }));
  form.append('info', info);
  // No content type is set, because the browser adds the one with the form's boundary.
  const response = await fetch(url, { method: 'POST', body: form, signal });
  return { status: response.status, body: await response.text() };
};
