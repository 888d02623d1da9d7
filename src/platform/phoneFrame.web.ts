/**
 * On a desktop, renders this page in a phone-sized iframe and returns true, so that the app sees a phone-sized window. All sizes
 * are computed at the start, so the frame's width doesn't depend on the window's. In short windows the frame shrinks to fit.
 */
export function showPhoneFrame(): boolean {
  if (window !== window.top || screen.width <= 1024 || matchMedia('(pointer: coarse)').matches) return false;
  const style = document.createElement('style');
  style.textContent = `
    body { display: grid; place-items: center; margin: 0; overflow: auto; background: #d9dde3 }
    iframe { width: 100%; height: 100%; border: 0; background: #fff }
    @media (min-width: 450px) { iframe { width: 412px; height: min(892px, 100vh - 20px); min-height: 640px; margin: 10px; border-radius: 32px; box-shadow: 0 0 0 10px #111 } }`;
  const phone = document.createElement('iframe');
  phone.title = 'Phone';
  phone.src = location.href;
  phone.allow = 'camera; microphone; geolocation; clipboard-write; fullscreen';
  phone.onload = () => phone.contentWindow?.focus();
  document.head.append(style);
  document.body.replaceChildren(phone);
  return true;
}
