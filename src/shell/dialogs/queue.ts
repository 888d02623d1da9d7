import { onLogout } from '../store/logout';
import { observable } from '../store/observable';

export type Choice = { text: string; kind: 'primary' | 'neutral' | 'refuse' };
export type Question = { id: number; title: string; text: string; choices: readonly Choice[]; answer(choice: string): void };
export type ToastStyle = { background?: string; color?: string; strip?: boolean; top?: boolean };
export type VisibleToast = ToastStyle & { id: number; message: string };

const questions = observable<readonly Question[]>([]);
const toast = observable<VisibleToast | null>(null);
let lastId = 0;

onLogout(() => {
  questions.set([]);
  hideToast();
});

export const useQuestions = questions.useValue;
export const useToast = toast.useValue;
export const openDialog = (): Question | undefined => questions.get()[0];
export const visibleToast = toast.get;
export const isDialogOpen = (): boolean => questions.get().length > 0;

function ask(title: string, text: string, choices: readonly Choice[]): Promise<string> {
  return new Promise((resolve) => {
    const id = (lastId += 1);
    const answer = (choice: string) => {
      questions.set(questions.get().filter((question) => question.id !== id));
      resolve(choice);
    };
    questions.set([...questions.get(), { id, title, text, choices, answer }]);
  });
}

/** An alert with one button. Alerts are queued. Resolves when closed. */
export const alert = async (title: string, text = '', button = 'OK'): Promise<void> => {
  await ask(title, text, [{ text: button, kind: 'primary' }]);
};

type Confirmation = {
  title: string;
  text?: string;
  yes: string;
  no: string;
  /** `yes` can discard the user's work, so `no` is the prominent button. */
  destructive?: boolean;
};

/** A confirmation with the safe choice on the left. Resolves to true only for `yes`. */
export const confirm = async ({ title, text = '', yes, no, destructive = false }: Confirmation): Promise<boolean> =>
  (await ask(title, text, [
    { text: no, kind: destructive ? 'primary' : 'neutral' },
    { text: yes, kind: destructive ? 'refuse' : 'primary' },
  ])) === yes;

let closing: ReturnType<typeof setTimeout> | undefined;

/** A toast that survives navigation; a new one replaces it. An empty message shows nothing. */
export function showToast(message: string, duration = 2500, look: ToastStyle = {}): void {
  if (!message) return;
  clearTimeout(closing);
  const id = (lastId += 1);
  toast.set({ ...look, id, message });
  closing = setTimeout(hideToast, duration);
}

export function hideToast(): void {
  clearTimeout(closing);
  toast.set(null);
}
