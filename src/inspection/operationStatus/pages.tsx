import { ArrivalPage } from '../ArrivalPage';
import { CompletionPage } from '../CompletionPage';
import { InspectionList } from '../InspectionList';
import { SampleBarcode } from '../samples/SampleBarcode';
import { SampleWODetails } from '../samples/SampleWODetails';
import { SampleWOList } from '../samples/SampleWOList';
import { UploadPage } from '../UploadPage';
import { operationStatus } from './operationStatus';
import { operationStatusUpload } from './upload';

export { OperationStatusParameterDetails } from './OperationStatusParameterDetails';
export const OperationStatusLogList = () => <InspectionList kind={operationStatus} />;
export const OperationStatusDetails = () => <ArrivalPage kind={operationStatus} />;
export const OperationStatusOccupantDetails = () => <CompletionPage kind={operationStatus} />;
export const OperationStatusUpload = () => <UploadPage kind={operationStatus} spec={operationStatusUpload} />;

export const OperationStatusWOList = () => <SampleWOList kind={operationStatus} />;
export const OperationStatusWODetails = () => <SampleWODetails kind={operationStatus} />;
export const OperationStatusBarcode = () => <SampleBarcode title="Operation Status Barcode" />;
