"""Ids that several tables use, by name. They are read from the game's own enums, so a new one needs no row here."""
import re
from pathlib import Path

SOURCES = Path(__file__).parents[2] / 'src'


def enum(file, name):
    """Returns the numbers of an enum that a macro like `#define MONEY_TYPES(X) X(gold, 0) …` lists."""
    values = re.search(rf'#define {name}\(X\)((?:.*\\\n)*.*)', (SOURCES / file).read_text())[1]
    return {value: int(number) for value, number in re.findall(r'X\((\w+), (-?\d+)\)', values)}


MONEY = enum('words/resource_types.h', 'MONEY_TYPES')
FEATURES = enum('words/feature_type.h', 'FEATURE_TYPES')
STATS = enum('words/stat_types.h', 'STAT_TYPES')
SHEETS = enum('windows/service/window_types.h', 'SHEET_TYPES')
DUNGEONS = enum('words/dungeon_types.h', 'TYPE_DUNGEONS')
SHOP = enum('words/shop_types.h', 'SHOP_TARGETS')


def item(kind, id, count=1, **more):
    return {'resourceType': kind, 'resourceId': id, 'resourceValue': count, **more}


def money(**amounts):
    """Returns a reward for each currency, for example money(gem=200, gold_key=2)."""
    return [item('money', MONEY[name], amount) for name, amount in amounts.items()]
