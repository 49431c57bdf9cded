const canvas = document.querySelector('canvas');
const context = canvas.getContext('2d');
const picture = context.createImageData(canvas.width, canvas.height);
const distance = document.querySelector('#distance');
const wavelength = document.querySelector('#wavelength');
const pause = document.querySelector('#pause');

let time = 0;
let isRunning = !matchMedia('(prefers-reduced-motion: reduce)').matches;

function draw() {
  const { width, height } = canvas;
  const half = distance.value / 2;
  const waves = (2 * Math.PI) / wavelength.value;
  for (let y = 0, place = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1, place += 4) {
      const first = Math.hypot(x - width / 2 + half, y - height / 2);
      const second = Math.hypot(x - width / 2 - half, y - height / 2);
      const level =
        Math.sin(first * waves - time) / Math.sqrt(1 + first / 40) +
        Math.sin(second * waves - time) / Math.sqrt(1 + second / 40);
      picture.data[place] = 40 + level * 45;
      picture.data[place + 1] = 120 + level * 65;
      picture.data[place + 2] = 160 + level * 55;
      picture.data[place + 3] = 255;
    }
  }
  context.putImageData(picture, 0, 0);
}

function run() {
  if (!isRunning) return;
  time += 0.12;
  draw();
  requestAnimationFrame(run);
}

function showButton() {
  pause.textContent = isRunning ? 'Pause' : 'Run';
}

pause.addEventListener('click', () => {
  isRunning = !isRunning;
  showButton();
  run();
});
document.querySelector('form').addEventListener('input', draw);
showButton();
draw();
run();
