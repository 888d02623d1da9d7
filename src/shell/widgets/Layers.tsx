import { createContext, use, useEffect, useId, useRef, useState, type ReactNode, type RefObject } from 'react';
import { StyleSheet, View, type Text, type ViewStyle } from 'react-native';
import { Portal } from 'react-native-paper';

import { useFocusTrap } from '@/platform/focusTrap';

import { FieldGroup } from './FieldGroup';

type Layers = {
  newest: string | undefined;
  open(layer: string): () => void;
};
const LayersOfPage = createContext<Layers>({ newest: undefined, open: () => () => {} });

/** Inside a layer: whether a newer layer lies over it. */
export const LayerIsCovered = createContext(false);

/** Inside a layer: its visible title, if it has one. */
export const TitleOfLayer = createContext<RefObject<Text | null> | undefined>(undefined);

/** A page with its sheets and dialogs. Only the topmost layer is exposed to screen readers. */
export function LayeredPage({ children }: { children: ReactNode }) {
  const [layers, setLayers] = useState<readonly string[]>([]);
  const [open] = useState(() => (layer: string) => {
    setLayers((current) => [...current, layer]);
    return () => setLayers((current) => current.filter((one) => one !== layer));
  });
  return (
    <LayersOfPage value={{ newest: layers.at(-1), open }}>
      <Portal.Host>
        <Behind hidden={layers.length > 0}>{children}</Behind>
      </Portal.Host>
    </LayersOfPage>
  );
}

/** Hides its children from screen readers while covered. */
const Behind = ({ hidden, children }: { hidden: boolean; children: ReactNode }) => (
  <View collapsable={false} aria-hidden={hidden || undefined} style={styles.page}>
    {children}
  </View>
);

type LayerProps = {
  /** What it is, for a screen reader. */
  label: string | undefined;
  style: ViewStyle;
  children: ReactNode;
};

/** Renders a sheet, dialog or overlay above the whole page, wherever it is mounted. Traps keyboard and screen-reader focus. */
export const Layer = (props: LayerProps) => (
  <Portal>
    <OpenLayer {...props} />
  </Portal>
);

function OpenLayer({ label, style, children }: LayerProps) {
  const all = useRef<View>(null);
  const title = useRef<Text>(null);
  useFocusTrap(all, title, label);
  const layer = useId();
  const { newest, open } = use(LayersOfPage);
  useEffect(() => open(layer), [layer, open]);
  const isCovered = newest !== undefined && newest !== layer;
  return (
    <View
      ref={all}
      role="dialog"
      aria-modal
      aria-hidden={isCovered || undefined}
      accessibilityLabel={label}
      tabIndex={-1}
      style={[styles.layer, style]}
    >
      <LayerIsCovered value={isCovered}>
        <TitleOfLayer value={title}>
          <FieldGroup>{children}</FieldGroup>
        </TitleOfLayer>
      </LayerIsCovered>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  layer: { position: 'absolute', inset: 0, outlineStyle: 'solid', outlineWidth: 0 },
});
