import { ArrivalPage } from '../ArrivalPage';
import { CompletionPage } from '../CompletionPage';
import { InspectionList } from '../InspectionList';
import { SampleBarcode } from '../samples/SampleBarcode';
import { SampleWODetails } from '../samples/SampleWODetails';
import { SampleWOList } from '../samples/SampleWOList';
import { UploadPage } from '../UploadPage';
import { logSheet } from './logSheet';
import { logSheetUpload } from './upload';

export { LogSheetParameterDetails } from './LogSheetParameterDetails';
export const LogSheetLogList = () => <InspectionList kind={logSheet} />;
export const LogSheetDetails = () => <ArrivalPage kind={logSheet} />;
export const LogSheetOccupantDetails = () => <CompletionPage kind={logSheet} />;
export const LogSheetUpload = () => <UploadPage kind={logSheet} spec={logSheetUpload} />;

export const LogSheetWOList = () => <SampleWOList kind={logSheet} />;
export const LogSheetWODetails = () => <SampleWODetails kind={logSheet} />;
export const LogSheetBarcode = () => <SampleBarcode title="Log Sheet Barcode" />;
