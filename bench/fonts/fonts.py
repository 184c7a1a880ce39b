#!/usr/bin/python3
"""Cuts the game's typefaces to the characters of its languages and puts them into data/fonts:
    apt-get install fonttools
    npm install --prefix FOLDER @expo-google-fonts/{m-plus-rounded-1c,noto-sans-sc,jua,baloo-bhaijaan-2,mali}
    bench/fonts/fonts.py FOLDER
Chinese, Japanese and Korean keep the common characters of their national standards, so that new translations need no new fonts."""
import shutil, subprocess, sys
from pathlib import Path

packages = Path(sys.argv[1]) / 'node_modules/@expo-google-fonts'
fonts = Path(__file__).parents[2] / 'data/fonts'

def common(encoding, first_row, last_row):
    cells = (bytes([row, cell]) for row in range(first_row, last_row + 1) for cell in range(0xA1, 0xFF))
    return ''.join(cell.decode(encoding, 'ignore') for cell in cells)

def cut(name, package, weight, ranges, text=''):
    [source] = (packages / package / weight).glob('*.ttf')
    subprocess.run(['pyftsubset', source, f'--output-file={fonts / name}.ttf', '--no-hinting', '--desubroutinize',
                    '--name-IDs=0,1,2,3,4,5,6,13,14', f'--unicodes={ranges}', f'--text={text}'], check=True)
    shutil.copy(packages / package / 'LICENSE_FONT', fonts / f'OFL-{package}.txt')

LATIN_GREEK_CYRILLIC = '20-24F,300-36F,370-3FF,400-45F,490-491,1E00-1EFF,2000-206F,20AC,2116,2122'
WIDE_SIGNS = '3000-30FF,FF01-FF5E'   # with kana

for weight in '500Medium', '800ExtraBold':
    cut('Rounded-' + weight[3:], 'm-plus-rounded-1c', weight, f'{LATIN_GREEK_CYRILLIC},{WIDE_SIGNS}', common('euc_jp', 0xB0, 0xCF))
for weight in '500Medium', '700Bold':
    cut('Thai-' + weight[3:], 'mali', weight, '20,E00-E7F,200B-200D,25CC')
    cut('Arabic-' + weight[3:], 'baloo-bhaijaan-2', weight, '20-2F,3A-3F,600-6FF,FB50-FDFF,FE70-FEFF,200C-200F,25CC')
    cut('Chinese-' + weight[3:], 'noto-sans-sc', weight, f'20,{WIDE_SIGNS}', common('gb2312', 0xB0, 0xD7))
cut('Korean', 'jua', '400Regular', '20', common('euc_kr', 0xB0, 0xC8))
