/*
 * Binds the shared inspection pages to the log sheet by handing each the logSheet kind, while the
 * parameter page is the one written for this kind alone.
 */
import { ArrivalPage } from '../ArrivalPage';
import { CompletionPage } from '../CompletionPage';
import { InspectionList } from '../InspectionList';
import { SampleBarcode } from '../samples/SampleBarcode';
import { SampleWODetails } from '../samples/SampleWODetails';
import { SampleWOList } from '../samples/SampleWOList';
import { UploadPage } from '../UploadPage';
import { logSheet } from './logSheet';
import { LogSheetParameterDetails } from './LogSheetParameterDetails';
import { logSheetUpload } from './upload';

export const logSheetPages = {
  LogSheetParameterDetails,
  LogSheetLogList: () => <InspectionList kind={logSheet} />,
  LogSheetDetails: () => <ArrivalPage kind={logSheet} />,
  LogSheetOccupantDetails: () => <CompletionPage kind={logSheet} />,
  // Besides the kind, the upload page needs the spec that says how the record is built and what
  // its summary shows.
  LogSheetUpload: () => <UploadPage kind={logSheet} spec={logSheetUpload} />,

  LogSheetWOList: () => <SampleWOList kind={logSheet} />,
  LogSheetWODetails: () => <SampleWODetails kind={logSheet} />,
  // Takes a title instead of the kind, because its buttons open no route.
  LogSheetBarcode: () => <SampleBarcode title="Log Sheet Barcode" />,
};
