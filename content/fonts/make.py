#!/usr/bin/python3
"""Makes the TTF files here from npm packages: joins the subsets that a package is split into.

    npm install --prefix /tmp/fonts @fontsource/{baloo-2,baloo-bhaijaan-2,gothic-a1,jua,mitr,m-plus-rounded-1c,noto-sans-sc,noto-sans-tc}
    apt install python3-fonttools python3-brotli
    ./make.py /tmp/fonts/node_modules/@fontsource [FILE.ttf ...]
"""
import io, os, sys
from fontTools.merge import Merger
from fontTools.ttLib import TTFont

NUMBERED = [str(number) for number in range(130)]

FONTS = {
    "Baloo2-Bold.ttf": ("baloo-2", ["latin", "latin-ext", "vietnamese"], 700),
    "Baloo2-ExtraBold.ttf": ("baloo-2", ["latin", "latin-ext", "vietnamese"], 800),
    "BalooBhaijaan2-ExtraBold.ttf": ("baloo-bhaijaan-2", ["arabic"], 800),
    "GothicA1-ExtraBold.ttf": ("gothic-a1", NUMBERED, 800),
    "Jua-Regular.ttf": ("jua", NUMBERED, 400),
    "Mitr-Bold.ttf": ("mitr", ["thai"], 700),
    "MPlusRounded1c-ExtraBold.ttf": ("m-plus-rounded-1c", ["greek", "cyrillic", "cyrillic-ext", "hebrew", *NUMBERED], 800),
    "NotoSansSC-ExtraBold.ttf": ("noto-sans-sc", NUMBERED, 800),
    "NotoSansTC-ExtraBold.ttf": ("noto-sans-tc", NUMBERED, 800),
}

def subset(package, name, weight):
    return os.path.join(sys.argv[1], package, "files", f"{package}-{name}-{weight}-normal.woff2")

def opened(path):
    font = TTFont(path)
    font.flavor = None
    data = io.BytesIO()
    font.save(data)
    data.seek(0)
    return data

here = os.path.dirname(os.path.abspath(__file__))
for target, (package, subsets, weight) in FONTS.items():
    if len(sys.argv) > 2 and target not in sys.argv[2:]:
        continue
    paths = [path for path in (subset(package, name, weight) for name in subsets) if os.path.exists(path)]
    merged = Merger().merge([opened(path) for path in paths])
    merged.save(os.path.join(here, target))
    print(target, len(merged.getGlyphOrder()), "glyphs", os.path.getsize(os.path.join(here, target)) // 1024, "KB")
