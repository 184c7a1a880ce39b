#!/usr/bin/python3
"""Speaks every line: voices.py FOLDER FILE... finds the voice ids in any text files, writes their clips and clips.tsv (voice id, clip)
into FOLDER/voices and the English numbers into FOLDER/VO/English.
One open voice supplies sounds and timing; throat, melody, breath and temper are ours."""
import os, re, subprocess, sys, tempfile, zlib
from concurrent.futures import ProcessPoolExecutor
from typing import NamedTuple
import numpy as np
import soundfile
from scipy.signal import butter, sosfilt
from lines import NUMBERS, spoken

VOICE = '/usr/share/festival/voices/us/cmu_us_slt_arctic_hts/hts/cmu_us_slt_arctic_hts.htsvoice'
RATE, SIZE, STEP = 24000, 1024, .005   # the open voice moves in steps of 5 ms
TEMPO = 1.2   # everybody speaks slowly to small children

class Speaker(NamedTuple):
    throat: float        # 1 = the grown woman of the open voice, more = smaller
    pitch: float         # Hz
    speed: float = .95
    swing: float = 1     # size of the melody
    breath: float = 5000 # Hz above which breath covers the voice
    edge: float = 0      # dB an octave: + bright, - soft
    tremble: float = 0   # semitones
    rough: float = .006  # unevenness of the voice's beats

SPEAKERS = dict(
    zindle=Speaker(1.18, 285, .92), tobble=Speaker(1.25, 320, .84, 1.05, edge=-1), babymimbi=Speaker(1.36, 380, .75, breath=4500, edge=-2),
    mummyhobbin=Speaker(1.02, 212, swing=.95), daddyhobbin=Speaker(.87, 124, breath=4200), grandpa=Speaker(.84, 114, .82, breath=3200, tremble=.35, rough=.015),
    drgorrel=Speaker(.80, 90, .9, .85, edge=1), misspimble=Speaker(.97, 188, swing=.75, edge=1),
    harlo=Speaker(1.10, 240, .9, edge=2), lomira=Speaker(1.15, 262, .82, .9, 3800, -1, tremble=.9), velkacat=Speaker(1.22, 305, .98, 1.1, 2600, -2), fennickdog=Speaker(1.05, 218, 1.05, 1.1, 4000, 1, rough=.02))

# words that festival would spell out or say wrongly; 1 marks the stress
SAID = dict(ah='aa1', aha='aa | hh aa1', ahoy='ax | hh oy1', aw='ao1', aww='ao1', grrr='g r er1', hm='m1', hmm='m1', hoo='hh uw1', hooray='hh uh | r ey1', huh='hh ah1',
    marvellous='m aa1 r v | ax l | ax s', oof='uh1 f', oops='uw1 p s', phew='f y uw1', tobble='t aa1 b | ax l', ugh='ah1 g', uh='ah1', vroom='v r uw1 m', wheeeee='w iy1', whoa='w ow1', woo='w uw1',
    yay='y ey1', yippee='y ih1 | p iy1', yoo='y uw1', yuck='y ah1 k', yum='y ah1 m', zindle='z ih1 n | d ax l')
VOWELS = 'aa ae ah ao aw ax ay eh er ey ih iy ow oy uh uw'.split()
HUMMED = VOWELS + 'm n ng l r w y'.split()

# for each syllable: seconds of its vowel, then the melody in semitones; ? = the throat closes before it
CALL = '.2: 6 7 | .35: 3 3'
SUNG = {
    'Ah!': '.7: 5 2 -2 -5', 'Aha!': '.12: 2 1 | .4: 8 7 -2', 'Aw.': '.75: 0 -1 -4 -7', 'Aww!': '.9: 2 6 3 -2 -5', 'Grrr!': '.7: -4 0 -2 -5', 'Hi!': '.45: 3 8 4 -2', 'Hmm, hm.': '.35: 2 3 | .35: 0 -2',
    'Hmm.': '.7: 0 2 -1 -4', 'Hooray!': '.12: 0 | .5: 5 9 6 -3', 'Huh?': '.25: -1 2 8', 'Huh? What?': '.22: -1 2 7 | .3: 0 3 9', 'No!': '.45: 5 6 0 -4', 'Oh!': '.45: 4 8 3', 'Oof!': '.25: 6 1 -4',
    'Oops!': '.3: 7 8 3', 'Phew!': '.5: 6 3 -2 -5', 'Ugh!': '.3: 1 -2 -6', 'Uh oh!': '.18: 6 6 | ? .45: 0 -1 -3', 'Uh!': '.3: 3 0 -4', 'Vroom vroom!': '.25: -3 0 2 | .5: -2 3 5 1',
    'Wheeeee!': '1: 2 7 10 9 6 1 -2', 'Whoa!': '.6: 0 6 8 2 -4', 'Woo hoo!': '.28: 3 5 | .5: 8 10 7 0', 'Woo!': '.65: 0 6 9 7', 'Wow!': '.5: 0 7 9 3 -5', 'Yay!': '.55: 3 9 7 -1', 'Yippee!': '.12: 4 6 | .45: 9 8 0',
    'Yoo hoo!': '.28: 7 8 8 | .5: 4 5 4', 'Yuck!': '.25: 5 4 -3', 'Yum yum!': '.18: 5 3 | .3: 7 2 -3', 'Teddy!': '.18: 5 8 | .25: 2 -2', 'Tobble!': CALL, 'Zindle!': CALL, 'Mummy!': CALL, 'Daddy!': CALL,
    'Good night!': '.18: 2 4 | .4: 6 3 -1', 'Oh no!': '.35: 4 6 | .5: 5 2 -4', 'Oh dear!': '.35: 4 6 | .45: 4 1 -4'}

def smooth(x, n): return np.convolve(np.pad(x, n, 'edge'), np.hanning(2 * n + 1) / n, 'valid')
def file_name(text): return re.sub(r'\W+', '_', text.lower()).strip('_')

def prepare(text, folder):
    """The open voice's own reading: sounds with their times, spectrum and pitch."""
    name = f'{folder}/{file_name(text)}'
    syllables = lambda said: ' '.join(f"(({s.replace('1', '').strip()}) {int('1' in s)})" for s in said.split('|'))
    words = '\n'.join(f'(lex.add.entry \'("{w}" nil ({syllables(s)})))' for w, s in SAID.items())
    with open(name + '.scm', 'w') as f:
        f.write(f'(voice_cmu_us_slt_arctic_hts)\n{words}\n(hts_dump_feats (utt.synth (eval (list \'Utterance \'Text "{text}"))) hts_feats_list "{name}.lab")\n')
    subprocess.run(['festival', '-b', name + '.scm'], check=True)
    subprocess.run(['hts_engine', '-m', VOICE, '-od', name + '.times', '-om', name + '.spectrum', '-of', name + '.pitch', name + '.lab'], check=True)

def melody(text, sounds, vowels):
    """(seconds, semitones, closed before) of each syllable. Without a melody of its own a line gets a storyteller's: small steps up to the last stress of each part, then down."""
    if text in SUNG:
        for s in SUNG[text].split('|'):
            length, curve = s.split(':'); yield float(length.strip(' ?')), [float(x) for x in curve.split()], '?' in s
        return
    part = np.cumsum([s[0] == 'pau' for s in sounds])
    for v in vowels:
        mine = [o for o in vowels if part[o] == part[v]]; peak = max((o for o in mine if sounds[o][3]), default=mine[-1]); end = v == mine[-1]
        if v == peak: longer, curve = (1.35, [5, 8, 1, -4]) if end else (1.2, [5, 8, 5])
        elif v > peak: longer, curve = (1.25, [0, -2, -4]) if end else (1, [2, 0])
        else: longer, curve = (1.05, [3, 5, 4]) if sounds[v][3] else (1, [1, 1])
        yield longer * TEMPO * (sounds[v][2] - sounds[v][1]), curve, False

def speak(text, speaker, folder):
    who, name, chance = SPEAKERS[speaker], f'{folder}/{file_name(text)}', np.random.default_rng(zlib.crc32((speaker + text).encode()))
    sounds = [(re.search(r'-(\w+)\+', l)[1], *(int(t) / 1e7 for t in l.split()[:2]), '/B:1' in l) for l in open(name + '.times')]
    while sounds[0][0] == 'pau': sounds.pop(0)
    while sounds[-1][0] == 'pau': sounds.pop()
    spectrum = np.fromfile(name + '.spectrum', 'f4').reshape(-1, 45); own = np.fromfile(name + '.pitch', 'f4')
    vowels = [i for i, s in enumerate(sounds) if s[0] in VOWELS] or [i for i, s in enumerate(sounds) if s[0] == 'm']   # a hum has no vowel
    syllables = dict(zip(vowels, melody(text, sounds, vowels), strict=True))

    # when: `old` is the moment in the open voice's reading that sounds at `new`
    old, new, note_at, notes, closed = [sounds[0][1]], [0.], [], [], []
    for i, (sound, start, end, _) in enumerate(sounds):
        length, curve, closes = syllables.get(i, ((.6 if sound == 'pau' else 1.35) * (end - start), [], False))
        if closes: closed.append(new[-1] + .025); old.append(start); new.append(new[-1] + .05)
        length /= who.speed
        note_at += [new[-1] + length * x for x in np.linspace(.05, .95, len(curve))]; notes += curve
        old.append(end); new.append(new[-1] + length)
    now = np.arange(0, new[-1], STEP); then = np.interp(now, new, old) / STEP
    sound = np.array([s[0] for s in sounds])[np.searchsorted([s[2] for s in sounds], then * STEP, 'right').clip(0, len(sounds) - 1)]

    # melody, a little of the reading's own, and drift
    voiced = own > 0; own = np.interp(then, np.flatnonzero(voiced), own[voiced]) * 12 / np.log(2); tune = smooth(np.interp(now, note_at, notes), 6) * who.swing
    pitch = who.pitch * 2 ** ((tune - 3.5 + .4 * (own - own.mean()) + smooth(chance.normal(0, .6, len(now)), 12) + who.tremble * np.sin(now * 2 * np.pi * 6)) / 12)
    hummed = np.isin(sound, HUMMED); whispered = smooth(~(hummed | voiced[then.round().astype(int).clip(0, len(voiced) - 1)] & (sound != 'pau')) * 1., 2)

    # the throat: the spectrum read at another scale; high notes are louder and brighter
    hz = np.arange(SIZE // 2 + 1) * RATE / SIZE; turn = 2 * np.pi * np.minimum(hz / who.throat / 32000, .5)
    turn += 2 * np.arctan(.45 * np.sin(turn) / (1 - .45 * np.cos(turn)))
    octave = np.log2(np.clip(hz, 500, 8000) / 1000)
    loud = np.array([np.interp(then, np.arange(len(spectrum)), c) for c in spectrum.T]).T @ np.cos(np.outer(np.arange(45), turn))
    hiss = smooth(np.select([np.isin(sound, 's z sh zh ch jh'.split()), np.isin(sound, 'f th hh'.split())], [-4., 4.]), 2)   # sharp ones softer, soft ones clearer
    loud += (smooth(hummed * 1., 2)[:, None] * (who.edge * octave + tune[:, None] * (.25 + .12 * octave)) + hiss[:, None]) / 8.7   # dB to nepers
    for t in closed: loud -= 3.5 * np.exp(-((now - t) / .02) ** 4)[:, None]
    veil = np.where(np.isin(sound, 'z v dh zh jh'.split()), 2200, who.breath)[:, None]
    air = np.clip(1 / (1 + np.exp((veil - hz) / 900)), np.maximum(.04, whispered)[:, None], 1)
    return finish(voice(loud, air, np.where(whispered < .9, pitch, 250), who.rough, chance))

def voice(loud, air, pitch, rough, chance):
    """One beat of the vocal folds after another, each with its share of breath. Rows are steps in time, columns frequencies."""
    end = len(pitch) * STEP * RATE; out = np.zeros(int(end) + 2 * SIZE); at = 0.
    hz = np.arange(SIZE // 2 + 1) * RATE / SIZE; causal = np.r_[1, np.full(SIZE // 2 - 1, 2), 1, np.zeros(SIZE // 2 - 1)]
    while at < end - 1:
        i = int(at / RATE / STEP); start = int(at); period = RATE / pitch[i] * (1 + chance.normal(0, rough))
        puff = np.fft.rfft(chance.normal(0, 1, int(at + period) - start), SIZE) * air[i]
        beat = np.sqrt(period * (1 - air[i] ** 2)) * np.exp(-2j * np.pi * hz / RATE * (at - start))
        out[start:start + SIZE] += np.fft.irfft(np.exp(np.fft.rfft(np.fft.irfft(loud[i]) * causal)) * (puff + beat))   # causal: the mouth answers after the beat
        at += period
    return out

def finish(x):
    """Trim, soft edges, the same loudness for all."""
    x = sosfilt(butter(2, 80, 'high', fs=RATE, output='sos'), x)
    level = np.sqrt(np.convolve(x ** 2, np.ones(240) / 240, 'same')); on = np.flatnonzero(level > level.max() * .004)
    x = x[max(0, on[0] - 120):on[-1] + 480]; x[:96] *= np.linspace(0, 1, 96); x[-720:] *= np.linspace(1, 0, 720) ** 2
    heard = .3 * x + .7 * sosfilt(butter(1, 1000, 'high', fs=RATE, output='sos'), x)   # the ear cares less for the bass
    level = np.sqrt(np.convolve(heard ** 2, np.ones(1200) / 1200, 'same')); return x * .11 / np.sqrt((level[level > level.max() * .2] ** 2).mean())

def write(clip, folder, out):
    speakers, text = clip; name = f"{'+'.join(speakers)}-{file_name(text)}"
    parts = [np.pad(speak(text, s, folder), (i * 700, 0)) for i, s in enumerate(speakers)]   # nobody starts quite together
    x = sum(np.pad(p, (0, max(map(len, parts)) - len(p))) for p in parts) * len(parts) ** -.6
    x = np.where(abs(x) < .6, x, np.sign(x) * (.6 + .25 * np.tanh((abs(x) - .6) / .25)))     # a soft ceiling
    soundfile.write(f'{folder}/{name}.wav', x, RATE)
    subprocess.run(['oggenc', '-Q', '-q', '2', '--serial', '1', f'{folder}/{name}.wav', '-o', f'{out}/{name}.ogg'], check=True)
    return name

if __name__ == '__main__':
    out, *files = sys.argv[1:]; os.makedirs(f'{out}/voices', exist_ok=True); os.makedirs(f'{out}/VO/English', exist_ok=True)
    table = {i: clip for file in files for i in re.findall(r'\bvo_\w+', open(file).read()) if (clip := spoken(i))}
    counting = [(('misspimble',), n) for n in NUMBERS]
    clips = sorted({*table.values(), *counting}); texts = sorted({t for _, t in clips})
    with tempfile.TemporaryDirectory() as folder, ProcessPoolExecutor() as many:
        list(many.map(prepare, texts, [folder] * len(texts)))
        names = dict(zip(clips, many.map(write, clips, [folder] * len(clips), [f'{out}/voices'] * len(clips))))
    for clip in counting: os.replace(f'{out}/voices/{names[clip]}.ogg', f'{out}/VO/English/{clip[1].lower()}.ogg')
    with open(f'{out}/voices/clips.tsv', 'w') as f: f.writelines(f'{i}\t{names[c]}\n' for i, c in sorted(table.items()))
    print(len(table), 'ids,', len(clips), 'clips')
