// Puts the globals kept in nodeFetch back under their own names.
for (const [name, value] of Object.entries(globalThis.nodeFetch)) {
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}
