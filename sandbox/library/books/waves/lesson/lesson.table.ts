/** A spoken sentence, or a sound between two of them; `es` is its Spanish caption. */
export type LessonPart = { say: string; es: string } | { sound: LessonSound; en: string; es: string };

export type LessonSound =
  | { kind: 'tones'; frequencies: number[]; seconds: number }
  | { kind: 'together'; frequencies: number[]; seconds: number }
  | { kind: 'harmonics'; strengths: number[]; seconds: number }
  | { kind: 'siren'; seconds: number };

const say = (words: string, es: string): LessonPart => ({ say: words, es });
const play = (sound: LessonSound, en: string, es: string): LessonPart => ({ sound, en, es });

const SOFT = [1, 0.16, 0.05];
const BRIGHT = [0.62, 0.5, 0.42, 0.34, 0.27, 0.2, 0.14, 0.1];

export const LESSON: { name: string; parts: LessonPart[] }[] = [
  {
    name: 'A note is a number',
    parts: [
      say(
        'Welcome. This lesson is for your ears. Sit down, put on headphones if you have some, and listen.',
        'Bienvenidos. Esta lección es para los oídos. Siéntate, ponte unos auriculares si los tienes y escucha.',
      ),
      say('Here is a tone of two hundred and twenty hertz.', 'Este es un tono de 220 hercios.'),
      play(
        { kind: 'tones', frequencies: [220], seconds: 3 },
        '[A low, even tone]',
        '[Un tono grave y uniforme]',
      ),
      say(
        'Something in your loudspeaker has swung to and fro two hundred and twenty times in every second.',
        'Algo en tu altavoz ha oscilado 220 veces en cada segundo.',
      ),
      say('Now twice as many.', 'Ahora, el doble.'),
      play({ kind: 'tones', frequencies: [440], seconds: 3 }, '[A higher tone]', '[Un tono más agudo]'),
      say(
        'Your ear says: the same note, only higher. Musicians call this step an octave. Here are three notes, each an octave above the last.',
        'El oído dice: la misma nota, pero más alta. Los músicos llaman a este paso una octava. Aquí van tres notas, cada una una octava por encima de la anterior.',
      ),
      play(
        { kind: 'tones', frequencies: [220, 440, 880], seconds: 1.4 },
        '[Three tones that climb]',
        '[Tres tonos que suben]',
      ),
    ],
  },
  {
    name: 'Two notes that beat',
    parts: [
      say(
        'What happens when two notes are almost alike? Here are four hundred and forty hertz and four hundred and forty two, both at once.',
        '¿Qué pasa cuando dos notas son casi iguales? Aquí suenan a la vez 440 y 442 hercios.',
      ),
      play(
        { kind: 'together', frequencies: [440, 442], seconds: 6 },
        '[One tone that swells and fades twice a second]',
        '[Un solo tono que crece y se apaga dos veces por segundo]',
      ),
      say(
        'You hear a single tone that swells and fades. Where the two waves swing together, they are loud. Where they swing against each other, they cancel.',
        'Se oye un solo tono que crece y se apaga. Cuando las dos ondas oscilan juntas, suenan fuerte. Cuando oscilan una contra otra, se anulan.',
      ),
      say(
        'Count the beats. There are two in each second, exactly the difference of the two frequencies.',
        'Cuenta los batidos. Hay dos en cada segundo: justo la diferencia entre las dos frecuencias.',
      ),
      say(
        'Piano tuners listen for beats. They turn the peg, and the beats grow slower.',
        'Los afinadores de pianos buscan estos batidos. Giran la clavija y los batidos se hacen más lentos.',
      ),
      play(
        { kind: 'together', frequencies: [440, 440.5], seconds: 6 },
        '[A tone that swells and fades slowly]',
        '[Un tono que crece y se apaga despacio]',
      ),
      say(
        'When the beats are gone, the strings agree.',
        'Cuando los batidos desaparecen, las cuerdas están de acuerdo.',
      ),
    ],
  },
  {
    name: 'The colour of a note',
    parts: [
      say(
        'Next, two tones with the same pitch and the same loudness. First a soft one.',
        'Ahora, dos tonos con la misma altura y el mismo volumen. Primero, uno suave.',
      ),
      play(
        { kind: 'harmonics', strengths: SOFT, seconds: 3 },
        '[A soft, round tone]',
        '[Un tono suave y redondo]',
      ),
      say('And now a bright one.', 'Y ahora, uno brillante.'),
      play(
        { kind: 'harmonics', strengths: BRIGHT, seconds: 3 },
        '[A bright tone with an edge]',
        '[Un tono brillante y penetrante]',
      ),
      say(
        'Both have two hundred and twenty hertz. The second holds many higher harmonics as well, and they give it its edge. That mixture is called the timbre.',
        'Los dos tienen 220 hercios. El segundo contiene además muchos armónicos superiores, que le dan su filo. Esa mezcla se llama timbre.',
      ),
      say(
        'When you sing one note and change from oo to ah to ee, you do the same with your mouth. Try it now, before we go on.',
        'Cuando cantas una nota y pasas de la u a la a y a la i, haces lo mismo con la boca. Pruébalo ahora, antes de seguir.',
      ),
    ],
  },
  {
    name: 'A siren drives past',
    parts: [
      say(
        'Last of all, close your eyes. A siren comes nearer, passes you and drives away. Its driver hears one steady note.',
        'Por último, cierra los ojos. Una sirena se acerca, pasa a tu lado y se aleja. Su conductor oye una sola nota constante.',
      ),
      play(
        { kind: 'siren', seconds: 8 },
        '[A tone grows louder, drops and fades away]',
        '[Un tono crece, baja de pronto y se pierde a lo lejos]',
      ),
      say(
        'Did you hear the note fall? The siren never changed. The waves ahead of it lie closer together, and those behind it lie further apart.',
        '¿Has oído cómo baja la nota? La sirena no ha cambiado. Las ondas que van delante están más juntas, y las que quedan detrás, más separadas.',
      ),
      say(
        'That is the end of this lesson. The next pages have exercises for your ears. Thank you for listening.',
        'Aquí termina la lección. En las páginas siguientes hay ejercicios para el oído. Gracias por escuchar.',
      ),
    ],
  },
];
