/*
 * Lays the form for manual entry over the scanner and holds no values itself. The code and the
 * status come in as props, and each change goes back through a callback, so the caller decides
 * which of the two counts. The input is named `code`, the name under which the scanner reports a
 * refused code.
 */
import { StyleSheet, View } from 'react-native';

import type { Load } from '@/shell/hooks/useLoad';
import { PickField } from '@/shell/lookups/PickField';
import type { BarcodeStatusRow } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { Footer } from '@/shell/widgets/Footer';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';
import { PickSheet } from '@/shell/widgets/PickSheet';

type Props = {
  code: string;
  onChangeCode(code: string): void;
  /** The statuses that can be chosen instead of a code. */
  statuses: Load<BarcodeStatusRow>;
  /**
   * Offered by the sheet as the retry for a list of statuses that failed to load.
   */
  onReloadStatuses(): void;
  /**
   * Undefined until one is chosen; the field then has no value to show and the sheet marks no row.
   */
  status: BarcodeStatusRow | undefined;
  onChooseStatus(status: BarcodeStatusRow): void;
  /**
   * Passed to the footer alone: the fields stay editable while a code is being validated.
   */
  busy: boolean;
  /**
   * Called by the Next button and also by the submit key of the keyboard.
   */
  onNext(): void;
  onClose(): void;
};

/** Manual entry: a typed code, or the reason why there is none. */
export function TypedCode({ code, onChangeCode, statuses, onReloadStatuses, status, onChooseStatus, busy, onNext, onClose }: Props) {
  return (
    <OverlayScreen
      title="Type QR/Barcode number"
      onBack={onClose}
      onBackKey={onClose}
      footer={<Footer title="Next" busy={busy} nextBtn={onNext} />}
    >
      <View style={styles.form}>
        <PickField
          label=""
          value={status?.StatusName}
          placeholder="Select Status"
          sheet={(close) => (
            <PickSheet
              title="Select Status"
              rows={statuses.rows}
              loading={statuses.loading}
              failure={statuses.failure}
              onRetry={onReloadStatuses}
              idOf={({ PPMStatusIDPK }) => PPMStatusIDPK}
              nameOf={({ StatusName }) => StatusName}
              chosen={status?.PPMStatusIDPK}
              onChoose={onChooseStatus}
              onClose={close}
            />
          )}
        />
        <Mytextinput
          name="code"
          title="Enter QR / Barcode number"
          value={code}
          onChangeText={onChangeCode}
          isWork={false}
          onTint
          autoCapitalize="none"
          autoCorrect={false}
          onSubmitEditing={onNext}
        />
      </View>
    </OverlayScreen>
  );
}

const styles = StyleSheet.create({ form: { paddingHorizontal: space.sheet, gap: space.sheet } });
