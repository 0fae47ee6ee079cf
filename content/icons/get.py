#!/usr/bin/env python3
"""Copies the chosen 3D icons here, under the names that the game uses.

    npm install --prefix /tmp/icons @lobehub/fluent-emoji-3d
    ./get.py /tmp/icons/node_modules/@lobehub/fluent-emoji-3d/assets

A line of icons.txt and faces.txt is a name and a code point.
"""
import os, shutil, sys

here = os.path.dirname(os.path.abspath(__file__))
for listed, folder in (("icons.txt", here), ("faces.txt", os.path.join(here, "..", "faces"))):
    for line in open(os.path.join(here, listed)):
        name, code = line.split()
        source = next(path for path in (os.path.join(sys.argv[1], code + end) for end in (".webp", "-fe0f.webp")) if os.path.exists(path))
        shutil.copyfile(source, os.path.join(folder, name + ".webp"))
