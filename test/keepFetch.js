/**
 * Keeps the current fetch globals in nodeFetch, for restoreFetch.js to put back.
 */
const { fetch, Headers, Request, Response, FormData, Blob } = globalThis;
globalThis.nodeFetch = { fetch, Headers, Request, Response, FormData, Blob };
