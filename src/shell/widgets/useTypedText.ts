import { useLayoutEffect, useState } from 'react';

/**
 * The `value` and `onChangeText` of a controlled `TextInput`. In a dialog or sheet the new value arrives one commit late,
 * and the input would write the old text back in between. So it shows what was typed until the owner's value has arrived.
 */
export function useTypedText(value: string, onChangeText?: (text: string) => void) {
  const [typed, setTyped] = useState<string>();
  useLayoutEffect(() => {
    // Portals deliver before the next microtask. Any later, and the next key could be added to a text that the owner has rejected.
    if (typed !== undefined) queueMicrotask(() => setTyped(undefined));
  }, [typed]);
  return {
    value: typed ?? value,
    onChangeText: (text: string) => {
      setTyped(text);
      onChangeText?.(text);
    },
  };
}
