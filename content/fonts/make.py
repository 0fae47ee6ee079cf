#!/usr/bin/python3
"""Makes the TTF files here from npm packages: joins the subsets that a package is split into.

    npm install --prefix /tmp/fonts @fontsource/baloo-2 @fontsource/m-plus-rounded-1c
    apt install python3-fonttools python3-brotli
    ./make.py /tmp/fonts/node_modules/@fontsource
"""
import io, os, sys
from fontTools.merge import Merger
from fontTools.ttLib import TTFont

FONTS = {
    "Baloo2-Bold.ttf": ("baloo-2", ["latin", "latin-ext", "vietnamese"], 700),
    "Baloo2-ExtraBold.ttf": ("baloo-2", ["latin", "latin-ext", "vietnamese"], 800),
    "MPlusRounded1c-ExtraBold.ttf": ("m-plus-rounded-1c", ["greek", "cyrillic", "cyrillic-ext", "hebrew", *map(str, range(120))], 800),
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
    paths = [path for path in (subset(package, name, weight) for name in subsets) if os.path.exists(path)]
    merged = Merger().merge([opened(path) for path in paths])
    merged.save(os.path.join(here, target))
    print(target, len(merged.getGlyphOrder()), "glyphs", os.path.getsize(os.path.join(here, target)) // 1024, "KB")
