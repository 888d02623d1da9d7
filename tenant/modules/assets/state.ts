import { perOrganisation, type Organisation } from '../../organisation';
import { register, type Asset } from './data';

/** An organisation's asset register, including corrections. */
export const assetsOf = perOrganisation((): Asset[] => register.map((asset) => ({ ...asset })));

export const assetById = (organisation: Organisation, id: unknown): Asset | undefined =>
  assetsOf(organisation).find(({ AssetIDPK }) => String(AssetIDPK) === String(id));

/** Finds an asset by its barcode. */
export const assetByCode = (organisation: Organisation, code: unknown): Asset | undefined =>
  assetsOf(organisation).find(({ AssetBarcode }) => String(AssetBarcode) === String(code));

/** The columns that an asset has on the wire. */
export const registryRow = ({ main: _main, drawing: _drawing, isNew: _isNew, ...asset }: Asset) => asset;
