import { perOrganisation, type Organisation } from '../../organisation';
import { register, type Asset } from './data';

/** The register of an organisation. It keeps what technicians correct in it. */
export const assetsOf = perOrganisation((): Asset[] => register.map((asset) => ({ ...asset })));

export const assetById = (organisation: Organisation, id: unknown): Asset | undefined =>
  assetsOf(organisation).find(({ AssetIDPK }) => String(AssetIDPK) === String(id));

/** The asset on whose label a code stands. */
export const assetByCode = (organisation: Organisation, code: unknown): Asset | undefined =>
  assetsOf(organisation).find(({ AssetBarcode }) => String(AssetBarcode) === String(code));
