/** The fundamental of the string, in hertz. */
const FUNDAMENTAL = 110;
/** The reader's last choice is there again next time. */
const KEY = 'string-arcs';

const arcs = document.getElementById('arcs');
const string = document.getElementById('string');
const trace = document.getElementById('trace');
const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;

let strength = isCalm ? 0 : 0.35;

arcs.value = localStorage.getItem(KEY) ?? '2';
arcs.addEventListener('input', () => {
  localStorage.setItem(KEY, arcs.value);
  tellNote();
});
document.getElementById('pluck').addEventListener('click', () => {
  strength = 1;
  playNote();
});
tellNote();
requestAnimationFrame(draw);

function tellNote() {
  const count = Number(arcs.value);
  document.getElementById('note').textContent = `${count} × ${FUNDAMENTAL} Hz = ${count * FUNDAMENTAL} Hz`;
  trace.setAttribute('d', toPath(-58));
}

function draw(time) {
  const swing = isCalm ? 1 : Math.cos(time / (260 / Math.sqrt(Number(arcs.value))));
  string.setAttribute('d', toPath(58 * (isCalm ? 1 : strength) * swing));
  strength = Math.max(0.35, strength * 0.995);
  if (!isCalm) requestAnimationFrame(draw);
}

function toPath(height) {
  const points = Array.from({ length: 117 }, (_, index) => {
    const place = (index / 116) * Math.PI * Number(arcs.value);
    return `${30 + index * 5} ${(90 - height * Math.sin(place)).toFixed(1)}`;
  });
  return `M${points.join('L')}`;
}

function playNote() {
  const context = new AudioContext();
  const tone = new OscillatorNode(context, {
    type: 'triangle',
    frequency: FUNDAMENTAL * Number(arcs.value),
  });
  const volume = new GainNode(context, { gain: 0.25 });
  volume.gain.exponentialRampToValueAtTime(0.001, context.currentTime + 1.6);
  tone.connect(volume).connect(context.destination);
  tone.start();
  tone.stop(context.currentTime + 1.6);
  tone.addEventListener('ended', () => void context.close());
}
