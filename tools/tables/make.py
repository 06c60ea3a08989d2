#!/usr/bin/env python3
"""Writes the long tables of assets/tables from the short ones beside this file.

tools/tables/make.py          writes them
tools/tables/make.py --check  names the tables that differ from what it would write
"""
import json
import sys
from pathlib import Path

sys.dont_write_bytecode = True
import campaign
import carnival
import dungeons
import endless_sales
import enemies
import explore
import funds
import gear
import heroes
import idle_rewards
import lessons
import mine
import pets
import products
import quests
import relics
import shop
import skills
import towers
import traits
import vip_cards
import weapons

TABLES = Path(__file__).parents[2] / 'assets/tables'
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
for part in (
    campaign,
    carnival,
    dungeons,
    endless_sales,
    enemies,
    explore,
    funds,
    gear,
    heroes,
    idle_rewards,
    lessons,
    mine,
    pets,
    products,
    quests,
    relics,
    shop,
    skills,
    towers,
    traits,
    vip_cards,
    weapons,
):
    for key, table in part.tables().items():
        file = TABLES / f'{key}.json'
        content = text(table) + '\n'
        if '--check' not in sys.argv:
            file.write_text(content)
        elif not file.exists() or file.read_text() != content:
            print(f'{file.name} is not what tools/tables writes')
            stale = 1
sys.exit(stale)
