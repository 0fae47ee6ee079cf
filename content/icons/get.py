#!/usr/bin/env python3
"""Copies the chosen 3D icons into the content.

    npm install --prefix /tmp/icons @lobehub/fluent-emoji-3d
    ./get.py /tmp/icons/node_modules/@lobehub/fluent-emoji-3d/assets

A line of icons.txt and faces.txt is a name and a code point: these become pictures of their own.
Into emoji/ go the code points that stand in quotes in the drawing code, such as "1f98a".
"""
import pathlib, re, shutil, sys

content = pathlib.Path(__file__).resolve().parent.parent
package = pathlib.Path(sys.argv[1])


def find(code):
    return next((path for path in (package / f"{code}.webp", package / f"{code}-fe0f.webp") if path.exists()), None)


for kind in ("icons", "faces"):
    for line in open(content / "icons" / f"{kind}.txt"):
        name, code = line.split()
        shutil.copyfile(find(code), content / kind / f"{name}.webp")

(content / "emoji").mkdir(exist_ok=True)
for source in (content.parent / "tools" / "Content" / "Art").rglob("*.cs"):
    for text in re.findall(r'"([^"]*)"', source.read_text()):
        for code in re.findall(r"\b(?:1f[0-9a-f]{3}|[23][0-9a-f]{3})(?:-[0-9a-f]{4,5})*\b", text):
            if find(code):
                shutil.copyfile(find(code), content / "emoji" / f"{code}.webp")

# Emoji that stand in texts, tables and the developer's tools, and those that people send most, are drawn inside the text.
written = "😀😁😂😃😄😅😉😊😍😎😘😢😭😡😮🙂🙁🤔🥳🤩👍👎👏👋🙏💪❤💕🔥⭐✨🎉🎁🏆💯"
for table in [*content.glob("texts/*/English.json"), *content.glob("data/**/*.json"), *content.parent.glob("src/Game/Tools/**/*.cs")]:
    written += table.read_text()
codes = sorted({f"{ord(sign):x}" for sign in written if ord(sign) >= 0x1F000 or 0x2300 <= ord(sign) <= 0x2BFF or sign == "ℹ"})
codes = [code for code in codes if find(code)]
for code in codes:
    shutil.copyfile(find(code), content / "emoji" / f"{code}.webp")
(content / "emoji" / "in-texts.txt").write_text("".join(code + "\n" for code in codes))
