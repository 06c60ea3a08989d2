"""The campaign: its levels, what its waves hold and what its chests offer."""
from enemies import BOSSES, IDS, VARIANTS

LEVELS = 241
# stage: light, normal, ranged and tough enemy, boss
STAGES = {1: (1, 2, 14, 11, 31), 2: (3, 8, 15, 12, 32), 3: (10, 9, 15, 23, 33), 4: (3, 5, 17, 12, 34),
          5: (25, 7, 16, 11, 35), 6: (24, 5, 18, 23, 36), 7: (24, 4, 13, 22, 37), 8: (10, 20, 19, 21, 38)}
OGRE, RAT = 6, 1
FIRST_BOSS = 2  # the layout with which the first two levels end; all others are numbered by stage and kind
LIGHT, MIXED, HARD, BOSS = 1, 2, 3, 4
BOSS_POINTS = 20

# Points of each wave but the last, by the number of waves.
POINTS = {6: (3.5, 5, 6, 7.5, 8.5), 9: (3.5, 5.5, 7, 8.5, 9, 9.5, 10, 10.5),
          15: (4.5, 6, 7, 7.5, 8, 8.5, 9, 9, 9.5, 9.5, 10, 10, 10.5, 10.5)}
POINT_RANGE = 1.5
# Health that each wave adds to its enemies: straight lines between these levels, going on past the last.
HEALTH = {0: 3, 2: 3, 3: 6.5, 8: 9, 11: 13, 20: 38, 60: 175}
HEALTH_OF_LONG = {10: 10, 20: 31, 60: 122}  # levels of 15 waves
HEALTH_OF_TENTH = {10: 15, 20: 31, 60: 150}
# From which wave on COMMON, RARE and EPIC items have which chances.
OFFERS = {1: (80, 17, 3), 4: (70, 23, 7), 9: (62, 27, 11)}
EXTRA_ITEM = -1

COMMON = {
    'powerUpHpLevel': 3.2, 'powerUpDameLevel': .115, 'waveToShop': 3, 'levelToUnlockBooster': 5,
    'levelTutorial': 0, 'numberRevive': 1, 'goldReroll1st': 15, 'indexGoldReroll': 10,
    'itemsIdLock': [10, 18, 12, 15, 8, 22, 13, 23]}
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
    home_of_boss = chapter if chapter <= 8 else 5 + (chapter - 1) % 4
    is_wall = number >= 10 and number % 5 == 0
    waves = 6 if number < 3 else 15 if is_wall or (number >= 16 and number % 2 == 0) else 9

    def layout(wave):
        if wave == waves:
            return FIRST_BOSS if number < 2 else 10 * home_of_boss + BOSS
        kind = LIGHT if wave <= waves // 3 or number == 0 else MIXED if wave <= waves * 2 // 3 else HARD
        return 10 * stage + kind

    picks = {}
    for wave in range(1, waves + 1):
        picks.setdefault(layout(wave), []).append(wave)
    return {'level': number, 'numberWave': waves, 'scaleHpWave': health(number, waves), 'nameCampagin': f'stage_name_{stage}',
            'iconName': f'stage_{stage}', 'bgName': str(stage),
            'layoutPicks': [{'layoutId': id, 'waveIds': ids} for id, ids in picks.items()]}


def layouts():
    def row(id, *enemies):
        return {'layoutId': id, 'enemies': [
            {'enemyId': enemy, 'rate': rate, 'enemyPoint': points} for enemy, rate, points in enemies]}

    rows = [row(FIRST_BOSS, (OGRE, 1, 8), (RAT, 1, 2))]
    for stage, (light, normal, ranged, tough, boss) in STAGES.items():
        rows += [row(10 * stage + LIGHT, (light, 3, 1), (normal, 2, 1.3), (ranged, 1, 1.4)),
                 row(10 * stage + MIXED, (light, 2, 1), (normal, 3, 1.3), (ranged, 2, 1.4), (tough, 1, 2)),
                 row(10 * stage + HARD, (light, 1, 1), (normal, 3, 1.3), (ranged, 2, 1.4), (tough, 2, 2),
                     (OGRE, 1, 3.5)),
                 row(10 * stage + BOSS, (boss, 1, BOSS_POINTS))]
    return rows


def points(waves):
    rows = [{'waveId': wave, 'minPoint': least, 'maxPoint': least + POINT_RANGE}
            for wave, least in enumerate(POINTS[waves], 1)]
    return rows + [{'waveId': waves, 'minPoint': BOSS_POINTS, 'maxPoint': BOSS_POINTS}]


def offer(wave):
    chances = OFFERS[max(first for first in OFFERS if first <= wave)]
    return {'wayId': wave, 'numberWeaponSpawn': 3, 'weaponsRarity': [
        {'rarityWeapon': rarity, 'randomValue': chance}
        for rarity, chance in zip(('COMMON', 'RARE', 'EPIC'), chances)]}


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
