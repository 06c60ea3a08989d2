"""The campaign: its levels, what its waves hold and what its chests offer."""
from enemies import BOSSES, IDS, VARIANTS

LEVELS = 721
# stage: its light, normal, ranged and tough enemy, and its boss
STAGES = {1: (1, 2, 14, 11, 31), 2: (3, 8, 15, 12, 32), 3: (10, 9, 15, 23, 33), 4: (3, 5, 17, 12, 34),
          5: (25, 7, 16, 11, 35), 6: (24, 5, 18, 23, 36), 7: (24, 4, 13, 22, 37), 8: (10, 20, 19, 21, 38)}
# The first levels have enemies of their own, so that each brings a new one. level: its stage, then as above
FIRST_LEVELS = {
    0: (1, 1, 2, None, None, None),
    1: (1, 1, 2, 14, 11, 31),
    2: (1, 1, 5, 14, 11, 32),
    3: (2, 3, 8, 15, 11, 31),
    4: (2, 3, 8, 15, 12, 32),
    5: (2, 25, 8, 15, 11, 33),
    6: (7, 24, 4, 13, 11, 32),
    7: (7, 24, 4, 13, 22, 31),
    8: (7, 24, 20, 13, 22, 32),
    9: (7, 24, 20, 13, 22, 33),
    10: (7, 24, 20, 13, 22, 34)}
OGRE, RAT = 6, 1
# Layouts are numbered by stage and kind, those of the first levels from 100 on by level and kind.
LIGHT, MIXED, HARD, BOSS = 1, 2, 3, 4
FIRST_LAYOUT = 100
BOSS_POINTS = 20
# Chances of light, normal, ranged and tough enemies and of ogres, and how many points of a wave each costs.
RATES = {LIGHT: (3, 2, 1, 0, 0), MIXED: (2, 3, 2, 1, 0), HARD: (1, 3, 2, 2, 1)}
COSTS = (1, 1.3, 1.4, 2, 3.5)
# From this level on more tough enemies and ogres come. Their layouts have the usual numbers plus 300.
LATE_LEVEL, LATE_LAYOUT = 61, 300
LATE_RATES = {LIGHT: (2, 2, 2, 1, 0), MIXED: (1, 2, 2, 2, 1), HARD: (0, 2, 2, 3, 2)}

# Points of each wave except the last, by the number of waves.
POINTS = {6: (3.5, 5, 6, 7.5, 8.5), 9: (3.5, 5.5, 7, 8.5, 9, 9.5, 10, 10.5),
          15: (4.5, 6, 7, 7.5, 8, 8.5, 9, 9, 9.5, 9.5, 10, 10, 10.5, 10.5)}
POINT_RANGE = 1.5
# Health that each wave adds to its enemies: straight lines between these levels, going on past the last. The first
# levels have fewer waves, and later ones stronger bosses.
HEALTH = {0: 3, 1: 8, 2: 6, 3: 6.5, 5: 6, 6: 7, 8: 9, 11: 13, 20: 38, 60: 175,
          120: 700, 180: 1050, 240: 1460, 720: 6000}
HEALTH_OF_LONG = {10: 10, 20: 35, 45: 98, 60: 122, 120: 430, 180: 695, 240: 1055, 720: 4330}  # levels of 15 waves
HEALTH_OF_TENTH = {10: 15, 20: 37, 60: 150, 90: 350, 120: 480, 180: 750, 240: 1140, 720: 4680}
# First wave: chances of COMMON, RARE and EPIC items from there on.
OFFERS = {1: (80, 17, 3), 4: (70, 23, 7), 9: (62, 27, 11)}
# First wave: number of items in a chest from there on. More items bring more twins, when only merging helps.
ITEMS = {1: 3, 5: 4}
EXTRA_ITEM = -1

# The weapon that each of the first ranks unlocks; 0: this rank gives a skill instead.
WEAPONS_OF_RANKS = (10, 18, 0, 15, 8, 0, 13, 23)
COMMON = {
    'powerUpHpLevel': 3.2, 'powerUpDameLevel': .115, 'waveToShop': 3, 'levelToUnlockBooster': 5,
    'levelTutorial': 0, 'numberRevive': 1, 'goldReroll1st': 15, 'indexGoldReroll': 10,
    'itemsIdLock': [id for id in WEAPONS_OF_RANKS if id]}
CHESTS = {1: (60, 15, 0), 2: (28, 25, 0), 3: (10, 45, 2), 4: (2, 90, 10)}  # weight, gold, death coins


def items(*pairs):
    return [{'id': id, 'level': level} for id, level in pairs]


TUTORIAL = {
    'waveEnd': 4, 'numberRerollFree': 3, 'numberWeapon': 3,
    'poolWeaponsIdWaveStart': [1, 2, 3, 9], 'poolWeaponsIdWaveEnd': [1, 2, 3, 5, 7],
    'weaponsWave1': items((9, 0), (1, 0)), 'weaponsWave2': items((2, 0), (2, 0), (3, 0)),
    'weaponsWave2Reroll': items((1, 1), (9, 0), (2, 0))}


def health(number, waves):
    line = HEALTH if waves < 15 else HEALTH_OF_LONG if number % 10 else HEALTH_OF_TENTH
    levels = list(line)
    end = next((index for index, level in enumerate(levels) if index and number <= level), -1)
    low, high = levels[end - 1], levels[end]
    return round(line[low] + (line[high] - line[low]) * (number - low) / (high - low), 1)


def level(number):
    chapter = max(1, -(-number // 5))
    stage = (chapter - 1) % 8 + 1
    enemies, boss = 10 * stage, 10 * (chapter if chapter <= 8 else 5 + (chapter - 1) % 4)
    if number in FIRST_LEVELS:
        stage = FIRST_LEVELS[number][0]
        enemies = boss = FIRST_LAYOUT + 10 * number
    if number >= LATE_LEVEL:
        enemies += LATE_LAYOUT
    is_wall = number >= 10 and number % 5 == 0
    waves = 6 if number < 3 else 15 if is_wall or (number >= 16 and number % 2 == 0) else 9

    def layout(wave):
        if wave == waves:
            return boss + BOSS
        kind = LIGHT if wave <= waves // 3 or number == 0 else MIXED if wave <= waves * 2 // 3 else HARD
        return enemies + kind

    picks = {}
    for wave in range(1, waves + 1):
        picks.setdefault(layout(wave), []).append(wave)
    return {'level': number, 'numberWave': waves, 'scaleHpWave': health(number, waves), 'nameCampagin': f'stage_name_{stage}',
            'iconName': f'stage_{stage}', 'bgName': str(stage),
            'layoutPicks': [{'layoutId': id, 'waveIds': ids} for id, ids in picks.items()]}


def layouts():
    def row(id, *enemies):
        return {'layoutId': id, 'enemies': [
            {'enemyId': enemy, 'rate': rate, 'enemyPoint': points} for enemy, rate, points in enemies if enemy and rate]}

    def waves(id, cast, rates):
        return [row(id + kind, *zip((*cast, OGRE), rates[kind], COSTS)) for kind in rates]

    rows = []
    casts = {10 * stage: cast for stage, cast in STAGES.items()}
    casts |= {FIRST_LAYOUT + 10 * number: cast for number, (_, *cast) in FIRST_LEVELS.items()}
    for id, (*cast, boss) in casts.items():
        if boss:
            rows += [*waves(id, cast, RATES), row(id + BOSS, (boss, 1, BOSS_POINTS))]
        else:
            rows += [*waves(id, cast, {LIGHT: RATES[LIGHT]}), row(id + BOSS, (OGRE, 1, 8), (RAT, 1, 2))]
    for stage, (*cast, boss) in STAGES.items():
        rows += waves(LATE_LAYOUT + 10 * stage, cast, LATE_RATES)
    return rows


def points(waves):
    rows = [{'waveId': wave, 'minPoint': least, 'maxPoint': least + POINT_RANGE}
            for wave, least in enumerate(POINTS[waves], 1)]
    return rows + [{'waveId': waves, 'minPoint': BOSS_POINTS, 'maxPoint': BOSS_POINTS}]


def offer(wave):
    def since(steps):
        return steps[max(first for first in steps if first <= wave)]

    return {'wayId': wave, 'numberWeaponSpawn': since(ITEMS), 'weaponsRarity': [
        {'rarityWeapon': rarity, 'randomValue': chance}
        for rarity, chance in zip(('COMMON', 'RARE', 'EPIC'), since(OFFERS))]}


def tables():
    levels = [level(number) for number in range(LEVELS)]
    extra = [{'wayId': wave, 'numberWeaponSpawn': 1, 'weaponsRarity': []} for wave in range(1, 16)]
    return {'Campaign.Csv.CampaignConfigData': COMMON | {
        'levelTutorialConfig': TUTORIAL,
        'campaignChestConfigs': [{'idChest': id, 'rateChest': rate, 'valueGold': gold, 'valueChip': coins}
                                 for id, (rate, gold, coins) in CHESTS.items()],
        'waveWeaponConfigs': [{'numberWay': waves, 'weaponsConfig': [offer(wave) for wave in range(1, waves + 1)]}
                              for waves in POINTS] + [{'numberWay': EXTRA_ITEM, 'weaponsConfig': extra}],
        'wavePointTypeConfig': [{'waveType': waves, 'wavePointConfigs': points(waves)} for waves in POINTS],
        'bossMappings': [{'enemyId': id, 'isBoss': id in BOSSES} for id in IDS],
        'waveLayoutConfigs': layouts(),
        'campaignLevelConfigs': [{'idConfig': variant, 'campaignLevelsConfig': levels} for variant in VARIANTS]}}
