/**
 * On a desktop, shows this same page in an iframe of a phone's size, and says whether it did. Everything in
 * the frame then has a window of that size. A window narrowed to a phone's width is filled by the app; in a low one
 * the phone is shorter, so that its lower edge is on view.
 */
export function showPhoneFrame(): boolean {
  if (window !== window.top || screen.width <= 1024 || matchMedia('(pointer: coarse)').matches) return false;
  const style = document.createElement('style');
  style.textContent = `
    body { display: grid; place-items: center; margin: 0; overflow: auto; background: #d9dde3 }
    iframe { width: 100%; height: 100%; border: 0; background: #fff }
    @media (min-width: 1025px) { iframe { width: 412px; height: min(892px, 100vh - 20px); min-height: 640px; margin: 10px; border-radius: 32px; box-shadow: 0 0 0 10px #111 } }`;
  const phone = document.createElement('iframe');
  phone.title = 'Phone';
  phone.src = location.href;
  phone.allow = 'camera; microphone; geolocation; clipboard-write; fullscreen';
  phone.onload = () => phone.contentWindow?.focus();
  document.head.append(style);
  document.body.replaceChildren(phone);
  return true;
}
