/*
 * Binds the shared inspection pages to the operation status by handing each the operationStatus
 * kind, while the page for its readings is its own.
 */
import { ArrivalPage } from '../ArrivalPage';
import { CompletionPage } from '../CompletionPage';
import { InspectionList } from '../InspectionList';
import { SampleBarcode } from '../samples/SampleBarcode';
import { SampleWODetails } from '../samples/SampleWODetails';
import { SampleWOList } from '../samples/SampleWOList';
import { UploadPage } from '../UploadPage';
import { operationStatus } from './operationStatus';
import { OperationStatusParameterDetails } from './OperationStatusParameterDetails';
import { operationStatusUpload } from './upload';

/**
 * Six of these keys are the names listed in operationStatus.routes, so renaming one means changing
 * it there too. The sample list and the barcode page have no entry in the routes.
 */
export const operationStatusPages = {
  OperationStatusParameterDetails,
  OperationStatusLogList: () => <InspectionList kind={operationStatus} />,
  OperationStatusDetails: () => <ArrivalPage kind={operationStatus} />,
  OperationStatusOccupantDetails: () => <CompletionPage kind={operationStatus} />,
  // The spec adds what the kind doesn't hold: save path, record and approval.
  OperationStatusUpload: () => <UploadPage kind={operationStatus} spec={operationStatusUpload} />,

  OperationStatusWOList: () => <SampleWOList kind={operationStatus} />,
  // Its card leads to the list route of the kind.
  OperationStatusWODetails: () => <SampleWODetails kind={operationStatus} />,
  OperationStatusBarcode: () => <SampleBarcode title="Operation Status Barcode" />,
};
