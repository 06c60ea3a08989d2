#!/usr/bin/env python3
"""Writes the long tables of assets/tables from the short scripts beside this file.

tools/tables/make.py          writes them
tools/tables/make.py --check  names the tables that differ from what it would write

A script has a function tables() that returns the content of each table under its name.
"""
import json
import sys
from importlib import import_module
from pathlib import Path

sys.dont_write_bytecode = True
SCRIPTS = Path(__file__).parent
TABLES = SCRIPTS.parents[1] / 'assets/tables'
WIDTH = 400


def text(value, indent=0):
    """Returns the value as JSON: in one line if it fits, otherwise one line for each entry."""
    line = json.dumps(value, ensure_ascii=False)
    if indent + len(line) <= WIDTH or not isinstance(value, (dict, list)) or not value:
        return line
    inner = ' ' * (indent + 2)
    if isinstance(value, dict):
        entries = [f'{json.dumps(key)}: {text(entry, indent + 2)}' for key, entry in value.items()]
    else:
        entries = [text(entry, indent + 2) for entry in value]
    first, last = '{}' if isinstance(value, dict) else '[]'
    return f'{first}\n{inner}' + f',\n{inner}'.join(entries) + f'\n{" " * indent}{last}'


stale = 0
for script in sorted(SCRIPTS.glob('*.py')):
    if script.stem in ('make', 'ids'):
        continue
    for key, table in import_module(script.stem).tables().items():
        file = TABLES / f'{key}.json'
        content = text({'generatedBy': f'tools/tables/{script.name}', **table}) + '\n'
        if '--check' not in sys.argv:
            file.write_text(content)
        elif not file.exists() or file.read_text() != content:
            print(f'{file.name} is not what {script.name} writes')
            stale = 1
sys.exit(stale)
