/*
 * Looks up scanned codes and moves work orders from one asset to another. Validation only reads
 * and tells whether the scanned asset fits, while ASSETCHANGE writes into the work order's own
 * columns, so later reads of that order see the new asset. The remaining queries describe an
 * asset, its components and its parents. Assets come from the organisation's register, by barcode
 * for a scan and by id for components and parents.
 */
import { refused, rows } from '../../answers';
import { BadRequest, type Module, type Slots } from '../../module';
import { findWorkOrder } from '../breakdown/data';
import { assetColumns, type Asset } from './data';
import { assetByCode, assetById, assetsOf, registryRow } from './state';

/** Reasons for which a work order may go on without a code. */
const statuses = ['Label missing', 'Label damaged or painted over', 'Asset out of reach', 'Camera of the phone broken'];

/** Components that are not registered as assets themselves. */
const parts: Record<Asset['drawing'], readonly string[]> = {
  pump: ['Electric motor', 'Mechanical seal', 'Coupling', 'Check valve'],
  air: ['Fan', 'Belt drive', 'Filter bank, 24 pocket filters F7', 'Cooling coil', 'Actuator'],
  panel: ['Main breaker', 'Surge arrester', 'Power meter'],
  lift: ['Door operator', 'Hoist machine', 'Overspeed governor'],
  tank: [],
};

/**
 * Null is the agreed way to say that there is no code, so empty text and a zero work order are
 * rejected as malformed instead of being looked up.
 */
const askedFor = ({ p1, p6 }: Slots) => {
  if (p6 === '' || p1 === '' || p1 === 0) throw new BadRequest('An empty code or work order is sent as null');
  return { workOrderId: p1, code: p6 };
};

/** The queries of the scanner and the scanned-asset pages. */
export const scannedAssets: Module = {
  writes: ['ASSETCHANGE'],
  queries: {
    BarCodeStatus: () => rows(statuses.map((StatusName, index) => ({ PPMStatusIDPK: index + 1, StatusName }))),

    /** A nearby asset may replace the work order's asset; any other is refused. */
    ASSETVALIDATE: (slots, { organisation }) => {
      const { workOrderId, code } = askedFor(slots);
      const columns = findWorkOrder(organisation, workOrderId)?.columns;
      const asset = assetByCode(organisation, code);
      const refuse = (message: string | null) => rows([{ AssetCorrect: 0, PopUp: 0, message }]);
      if (!columns || !asset) return refuse('This code is not in the asset register');
      // This comes before the contract and division tests, so the order's own asset is confirmed
      // without them. Ids are compared as text because the two sides may differ in type.
      if (String(columns.AssetID) === String(asset.AssetIDPK)) return rows([{ AssetCorrect: 1, PopUp: 0, message: null }]);
      if (columns.ContractCode !== asset.ContractCode) return refuse(`${asset.AssetTagNo} belongs to another contract`);
      // Same contract and same division allows a replacement, marked by PopUp 2. Another division
      // is refused with a null message.
      return columns.DivisionName === asset.DivisionName ? rows([{ AssetCorrect: '1', PopUp: '2', message: null }]) : refuse(null);
    },

    /** Without a code the work order becomes a general complaint. */
    ASSETCHANGE: (slots, { organisation }) => {
      const { workOrderId, code } = askedFor(slots);
      // The size is tested before any lookup, so a malformed call fails the same way whether or
      // not the order exists.
      if (slots.size !== (code === null ? 10 : 100)) throw new BadRequest('The page size is 100 with a code and 10 without');
      const order = findWorkOrder(organisation, workOrderId);
      if (!order) return refused('There is no such work order');
      if (slots.p2 === 1 && code === null) {
        // Only these five columns change; the order keeps its others.
        Object.assign(order.columns, { AssetID: null, AssetBarcode: null, AssetTagNo: null, EquipmentName: null, CCMWoTypeID: 1 });
        return rows([]);
      }
      const asset = assetByCode(organisation, code);
      if (!asset) return refused('This code is not in the asset register');
      if (asset.StatusName === 'Scrapped') return refused(`${asset.EquipmentName} is scrapped. The work order keeps its asset.`);
      // The priority is read before Object.assign starts and applied last, so the order keeps its
      // own even if the asset's columns include one.
      Object.assign(order.columns, assetColumns(asset), { CCMWoTypeID: 2, PriorityName: order.columns.PriorityName ?? null });
      return rows([registryRow(asset)]);
    },

    // An unknown code gives an empty list, not a refusal.
    ASSETDETAILS: ({ p6 }, { organisation }) => {
      const asset = assetByCode(organisation, p6);
      return rows(asset ? [registryRow(asset)] : []);
    },

    SUBCOMPONENT: ({ p1 }, { organisation }) => {
      const asset = assetById(organisation, p1);
      // Without an asset there are no names, so the tags built below never start with "undefined".
      const names = asset ? parts[asset.drawing] : [];
      return rows(
        names.map((SubComponentName, index) => ({
          TagNo: `${asset?.AssetTagNo}-${index + 1}`,
          SubComponentName,
          // Only the larger parts have labels and plates.
          tBarCode: index < 2 ? `${asset?.AssetBarcode}-${index + 1}` : null,
          SerialNo: index % 2 === 0 && asset?.SerialNo ? `${asset.SerialNo}/${index + 1}` : null,
        })),
      );
    },

    /** The parent assets, nearest first. */
    MAINASSET: ({ p1 }, { organisation }) => {
      const above: Asset[] = [];
      let asset = assetById(organisation, p1);
      // The walk ends at an asset without a main, or when that id is not in the register. It keeps
      // no record of visited assets, so the main links must not form a circle.
      while (asset?.main) {
        // The callback still sees the child here, since asset is reassigned only after find
        // returns.
        asset = assetsOf(organisation).find(({ AssetIDPK }) => AssetIDPK === asset?.main);
        if (asset) above.push(asset);
      }
      return rows(above.map(registryRow));
    },
  },
};
