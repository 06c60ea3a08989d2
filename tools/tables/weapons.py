"""The weapons and their shapes. Each weapon has three levels; this file lists the first."""

PLAYER, CLOSEST, RANDOM, STRONGEST, WEAKEST = (
    'PLAYER', 'CLOSEST_ENEMY', 'RANDOM_ENEMY', 'HIGHEST_HP_ENEMY', 'LOWEST_HP_ENEMY')
THROW, STRAIGHT, SHOOT = 'THROW', 'STRAIGHT_THROW', 'SHOOT'

# id: width and height, missing cells (column, row), rarity, target, throw, seconds to reload, effects
WEAPONS = {
    1: ((1, 3), [], 'COMMON', CLOSEST, THROW, 2.4, {'ATTACK': 14}),
    2: ((1, 2), [], 'COMMON', CLOSEST, THROW, 2, {'ATTACK': 8}),
    3: ((2, 2), [(1, 1)], 'COMMON', STRONGEST, THROW, 2.8, {'ATTACK': 19}),
    4: ((2, 2), [(0, 1)], 'COMMON', CLOSEST, THROW, 3, {'ATTACK': 15, 'PUSH_BACK': .8}),
    5: ((2, 2), [], 'COMMON', RANDOM, SHOOT, 1.8, {'ATTACK': 15}),
    6: ((2, 1), [], 'COMMON', RANDOM, STRAIGHT, 1.5, {'ATTACK': 6.5}),
    7: ((2, 2), [], 'COMMON', PLAYER, THROW, 4, {'SHIELD': 10}),
    8: ((2, 1), [], 'COMMON', PLAYER, THROW, 5, {'HEAL': .04}),
    9: ((1, 1), [], 'COMMON', PLAYER, THROW, 6, {'HEAL': .022}),
    10: ((1, 2), [], 'COMMON', STRONGEST, THROW, 2.4, {'ATTACK': 12, 'POISON': 10}),
    11: ((1, 1), [], 'RARE', CLOSEST, THROW, 3.6, {'ATTACK': 5, 'BLAST': 1.4}),
    12: ((1, 2), [], 'COMMON', CLOSEST, THROW, 3.2, {'ATTACK': 11, 'BLAST': 1.2}),
    13: ((2, 1), [], 'COMMON', CLOSEST, SHOOT, 1.6, {'ATTACK': 6, 'SLOW': 2.5}),
    14: ((3, 1), [], 'RARE', CLOSEST, STRAIGHT, 1.8, {'ATTACK': 14}),
    15: ((1, 2), [], 'RARE', CLOSEST, THROW, 2.4, {'ATTACK': 12, 'LIFE_STEAL': .15}),
    16: ((1, 2), [], 'EPIC', CLOSEST, THROW, 2, {'ATTACK': 13, 'LIFE_STEAL': .4}),
    17: ((1, 1), [], 'RARE', RANDOM, THROW, 2.8, {'ATTACK': 7, 'COIN': 1}),
    18: ((1, 1), [], 'RARE', CLOSEST, THROW, 5, {'ATTACK': 5, 'FREEZE': 1.2}),
    19: ((2, 2), [], 'EPIC', STRONGEST, SHOOT, 3, {'ATTACK': 40, 'CURSED': .01}),
    20: ((1, 3), [], 'EPIC', RANDOM, SHOOT, 2, {'ATTACK': 24}),
    21: ((3, 2), [(0, 1), (2, 1)], 'EPIC', CLOSEST, STRAIGHT, 1.7, {'ATTACK': 22}),
    22: ((1, 3), [], 'EPIC', CLOSEST, SHOOT, 3.4, {'ATTACK': 30, 'BLAST': 2}),
    23: ((1, 3), [], 'RARE', WEAKEST, SHOOT, 2.2, {'ATTACK': 14, 'SLOW': 2}),
    24: ((2, 2), [(0, 1)], 'RARE', CLOSEST, STRAIGHT, 2.6, {'ATTACK': 16, 'PUSH_BACK': 1.2}),
}

GROWTH = {'ATTACK': (1, 2.2, 4.8), 'HEAL': (1, 2.2, 4.8), 'SHIELD': (1, 2.2, 4.8), 'POISON': (1, 2.2, 4.8),
          'COIN': (1, 2, 4)}  # other effects are the same on all levels
GOLD = {'COMMON': (6, 14, 30), 'RARE': (9, 20, 44), 'EPIC': (14, 30, 64)}
SLOW_SECONDS = 2
SPECIALS = {'FREEZE': 'Freeze', 'POISON': 'Poison', 'CURSED': 'Cursed', 'LIFE_STEAL': 'LifeSteal',
            'SHIELD': 'Shield', 'HEAL': 'Heal', 'PUSH_BACK': 'Heavy', 'BLAST': 'Blast'}
STACKS = {'FREEZE': 1, 'POISON': 3, 'SLOW': 1}


def effect(name, value, level):
    row = {'weaponEffectType': name, 'value': round(value * GROWTH.get(name, (1, 1, 1))[level], 4)}
    return row | ({'duration': SLOW_SECONDS} if name == 'SLOW' else {})


def tables():
    configs, levels, shapes = [], [], []
    for id, (box, cut, rarity, target, throw, seconds, effects) in WEAPONS.items():
        configs.append({
            'id': id, 'targetType': target, 'weaponRarity': rarity,
            'weaponType': 'ATTACK' if 'ATTACK' in effects else 'DEFENSE' if 'SHIELD' in effects else 'OTHER',
            'weaponSpecial': next((SPECIALS[name] for name in effects if name in SPECIALS), 'None'),
            'attackType': throw})
        levels.append({'id': id, 'levelConfigs': [
            {'level': level + 1, 'coolDown': seconds, 'goldChange': GOLD[rarity][level],
             'weaponEffectConfigs': [effect(name, value, level) for name, value in effects.items()]}
            for level in range(3)]})
        shapes.append({'id': id, 'levelMax': 2, 'width': box[0], 'height': box[1],
                       'xPosIgnore': [x for x, y in cut], 'yPosIgnore': [y for x, y in cut]})
    return {
        'Weapon.Csv.WeaponConfigData': {
            'weaponConfigs': configs, 'weaponStatConfig': levels,
            'weaponEffectConfigs': [{'weaponEffectType': name, 'maxStackEffect': stack}
                                    for name, stack in STACKS.items()]},
        'GamePlay.ItemGrid.DataItemGridConfigCsv': {'itemsData': shapes}}
