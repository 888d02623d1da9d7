// Leaflet's style sheet names images that Metro cannot bundle and warns about. The map uses none of them: it has its own
// marker and no layer control.
const dropLeafletImages = {
  postcssPlugin: 'drop-leaflet-images',
  Declaration(declaration) {
    if (declaration.source?.input.file?.endsWith('leaflet.css') && declaration.value.startsWith('url(images/')) declaration.remove();
  },
};

module.exports = { plugins: [dropLeafletImages] };
