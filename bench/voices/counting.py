#!/usr/bin/python3
"""Counts from one to ten in every language of the app but English (see voices.py): counting.py FOLDER writes FOLDER/Danish/one.ogg and so on."""
import os, subprocess, sys, tempfile
from concurrent.futures import ThreadPoolExecutor
import soundfile
from scipy.signal import resample_poly
from voices import RATE, finish

NAMES = 'one two three four five six seven eight nine ten'.split()
DIGITS = '1 2 3 4 5 6 7 8 9 10'
LANGUAGES = dict(Arabic=('ar', 'واحد اثنان ثلاثة أربعة خمسة ستة سبعة ثمانية تسعة عشرة'), Chinese_S=('cmn-latn-pinyin', 'yi1 er4 san1 si4 wu3 liu4 qi1 ba1 jiu3 shi2'),
    Czech=('cs', 'jedna dva tři čtyři pět šest sedm osm devět deset'), Danish=('da', 'en to tre fire fem seks syv otte ni ti'), Dutch=('nl', 'een twee drie vier vijf zes zeven acht negen tien'),
    Finnish=('fi', 'yksi kaksi kolme neljä viisi kuusi seitsemän kahdeksan yhdeksän kymmenen'), French=('fr-fr', 'un deux trois quatre cinq six sept huit neuf dix'),
    German=('de', 'eins zwei drei vier fünf sechs sieben acht neun zehn'), Greek=('el', 'ένα δύο τρία τέσσερα πέντε έξι επτά οκτώ εννέα δέκα'),
    Hungarian=('hu', 'egy kettő három négy öt hat hét nyolc kilenc tíz'), Indonesian=('id', 'satu dua tiga empat lima enam tujuh delapan sembilan sepuluh'),
    Irish=('ga', 'aon dó trí ceathair cúig sé seacht ocht naoi deich'), Italian=('it', 'uno due tre quattro cinque sei sette otto nove dieci'),
    Japanese=('ja', 'いち に さん よん ご ろく なな はち きゅう じゅう'), Korean=('ko', '하나 둘 셋 넷 다섯 여섯 일곱 여덟 아홉 열'),
    Norwegian=('nb', 'en to tre fire fem seks sju åtte ni ti'), Polish=('pl', 'jeden dwa trzy cztery pięć sześć siedem osiem dziewięć dziesięć'),
    Portuguese_BR=('pt-br', 'um dois três quatro cinco seis sete oito nove dez'), Romanian=('ro', 'unu doi trei patru cinci șase șapte opt nouă zece'),
    Russian=('ru', 'один два три четыре пять шесть семь восемь девять десять'), Spanish_EU=('es', 'uno dos tres cuatro cinco seis siete ocho nueve diez'),
    Spanish_LA=('es-419', 'uno dos tres cuatro cinco seis siete ocho nueve diez'), Swedish=('sv', 'ett två tre fyra fem sex sju åtta nio tio'),
    Thai=('th', DIGITS[:-2] + "[[s'i2p]]"), Turkish=('tr', 'bir iki üç dört beş altı yedi sekiz dokuz on'), Vietnamese=('vi', 'một hai ba bốn năm sáu bảy tám chín mười'))

def say(job):
    folder, temporary, language, name, word = job
    wav = f'{temporary}/{language}-{name}.wav'
    subprocess.run(['espeak-ng', '-v', LANGUAGES[language][0] + '+f2', '-p', '60', '-s', '125', '-w', wav, word], check=True)
    x, rate = soundfile.read(wav)
    soundfile.write(wav, finish(resample_poly(x, RATE, rate)), RATE)
    os.makedirs(f'{folder}/{language}', exist_ok=True)
    subprocess.run(['oggenc', '-Q', '-q', '2', '--serial', '1', wav, '-o', f'{folder}/{language}/{name}.ogg'], check=True)

if __name__ == '__main__':
    with tempfile.TemporaryDirectory() as temporary, ThreadPoolExecutor(8) as many:
        list(many.map(say, [(sys.argv[1], temporary, l, n, w) for l, (_, words) in LANGUAGES.items() for n, w in zip(NAMES, words.split(), strict=True)]))
