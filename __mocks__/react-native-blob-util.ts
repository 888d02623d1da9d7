/** Stands in for Android's download manager: the file is really requested, and an HTTP error fails the download. */
export default {
  config: jest.fn(() => ({
    fetch: async (method: string, url: string) => {
      const response = await fetch(url, { method });
      if (!response.ok) throw new Error(`Download failed: ${response.status}`);
    },
  })),
  fs: { dirs: { LegacyDownloadDir: '/storage/emulated/0/Download' } },
};
