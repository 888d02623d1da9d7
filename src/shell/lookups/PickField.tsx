import { useId, useState, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { hideToast } from '../dialogs/queue';
import { useFieldError } from '../dialogs/refusal';
import { ink, line, radius, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from '../widgets/AppText';
import { CardButton } from '../widgets/CardButton';
import { errorProps, FieldError } from '../widgets/FieldError';
import { Icon, type Glyph } from '../widgets/Icon';

export type PickFieldProps = {
  /** The field's name in `refuse`. */
  name?: string;
  label: string;
  /** Adds a red star to the label. */
  required?: boolean;
  /** The selected name; empty if none. */
  value: string | null | undefined;
  placeholder: string;
  icon?: Glyph;
  /** Replaces the arrow, in a field too narrow for both. */
  endIcon?: Glyph;
  /** Called on a tap. Returning false keeps the sheet closed. */
  onPress?(): boolean | void;
  /** The sheet that a tap opens. It calls `close`, also after a choice. */
  sheet?(close: () => void): ReactNode;
  disabled?: boolean;
  error?: string;
  /** An extra button inside the field, before the arrow. */
  after?: ReactNode;
};

/** A field that shows a choice. A tap opens the sheet for it. */
export function PickField({
  name,
  label,
  required = false,
  value,
  placeholder,
  icon,
  endIcon,
  onPress,
  sheet,
  disabled = false,
  error: given,
  after,
}: PickFieldProps) {
  const missing = !value;
  const [open, setOpen] = useState(false);
  const [area, error] = useFieldError(name, value, given);
  const reason = useId();
  const press = () => {
    Keyboard.dismiss();
    // It would cover the rows of the sheet.
    hideToast();
    if (onPress?.() !== false && sheet) setOpen(true);
  };
  return (
    <View ref={area} collapsable={false}>
      {label !== '' && (
        <View aria-hidden style={styles.label}>
          <AppText kind="label">{label}</AppText>
          {required && (
            <AppText kind="label" color="red">
              *
            </AppText>
          )}
        </View>
      )}
      <View>
        <CardButton
          accessibilityLabel={`${label || placeholder}${required ? ' *' : ''}${missing ? '' : `: ${value}`}`}
          aria-expanded={open}
          {...errorProps(reason, error)}
          disabled={disabled}
          onPress={press}
          style={({ pressed }) => [
            styles.box,
            error !== '' && styles.refused,
            open && styles.open,
            disabled && styles.disabled,
            pressed && styles.pressed,
          ]}
        >
          {icon && (
            <View style={styles.icon}>
              <Icon {...icon} size={20} color={disabled ? ink.quiet : ink.blue} />
            </View>
          )}
          <AppText kind="input" color={missing || disabled ? 'quiet' : 'text'} style={styles.value}>
            {missing ? placeholder : value}
          </AppText>
          {after && <View style={styles.room} />}
          {endIcon ? <Icon {...endIcon} size={20} /> : <Icon name={open ? 'chevron-up' : 'chevron-down'} color={ink.quiet} />}
        </CardButton>
        {after && <View style={styles.after}>{after}</View>}
      </View>
      {error !== '' && <FieldError id={reason} text={error} />}
      {open && sheet?.(() => setOpen(false))}
    </View>
  );
}

const box = (width: number, borderColor: string) => ({ borderWidth: width, borderColor, paddingHorizontal: space.card - width });
const styles = StyleSheet.create({
  label: { flexDirection: 'row', gap: space.pair, marginBottom: moderatescale(6) },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.cards,
    minHeight: moderatescale(48),
    borderRadius: radius.card,
    backgroundColor: surface.card,
    ...box(1, line.edge),
  },
  open: box(2, ink.blue),
  refused: box(2, ink.red),
  disabled: { backgroundColor: surface.off, borderColor: surface.off },
  pressed: { backgroundColor: surface.canvas },
  // Glyphs differ in width; the texts of fields below each other should start in line.
  icon: { width: moderatescale(24), alignItems: 'center' },
  value: { flex: 1, marginVertical: moderatescale(6) },
  room: { width: moderatescale(32) },
  after: { position: 'absolute', top: moderatescale(2), right: moderatescale(40) },
});
