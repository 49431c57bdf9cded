const WIDTH = 640;
const MIDDLE = 130;

const form = document.getElementById('waves');
form.addEventListener('input', draw);
draw();

/** Draws both waves, and below each place the sum of their heights. */
function draw() {
  const read = (name) => Number(form.elements[name].value);
  const first = (x) => read('height-1') * Math.sin((2 * Math.PI * x) / read('length-1'));
  const second = (x) => read('height-2') * Math.sin((2 * Math.PI * (x - read('shift-2'))) / read('length-2'));
  drawCurve('first', first);
  drawCurve('second', second);
  drawCurve('sum', (x) => first(x) + second(x));
}

function drawCurve(id, height) {
  const points = Array.from({ length: WIDTH / 4 + 1 }, (_, index) => {
    const x = index * 4;
    return `${x} ${(MIDDLE - height(x)).toFixed(1)}`;
  });
  document.getElementById(id).setAttribute('d', `M${points.join('L')}`);
}
