"""The dungeons: the only weapon of the hero, the enemies, and the rewards."""
from ids import money

GRID = {'x': 3, 'y': 3}
LEVELS = 20  # with rows of their own; a rule gives the levels above
MAX_LEVEL = 100
WEAPON_LEVEL = 2
WAVE_POINTS = (4, 5, 6)
MORE_POINTS = (7, 15)  # from each of these levels on, one more point in each wave

# weapon and its cell; stage; strength of the enemies on the first level, and what each further level adds;
# rewards of the first level, and what each further level adds
DUNGEONS = {
    'gem_dungeon': ((20, 0, -1), 8, (2.5, .8), {'gem': (10, 2)}),
    'death_coin_dungeon': ((5, -1, -1), 7, (1.8, .58), {'death_coin': (60, 15)}),
    'relic_dungeon': ((14, -1, 0), 3, (1.8, .6), {'relic': (15, 3)}),
    'trait_dungeon': ((23, 0, -1), 6, (2.6, .55), {'trait': (10, 2)}),
    'pet_dungeon': ((1, 0, -1), 2, (1.5, .4), {'egg': (15, 2), 'pet_food': (40, 6)}),
}


def waves(stage, level):
    light, mixed = 10 * stage + 1, 10 * stage + 2
    more = sum(level >= first for first in MORE_POINTS)
    return [{'layoutId': layout, 'wavePoint': points + more}
            for layout, points in zip((light, mixed, mixed), WAVE_POINTS)]


def battle(name, weapon, stage, power):
    id, x, y = weapon
    first, more = power
    return {'typeDungeon': name, 'idWeapon': id, 'levelWeapon': WEAPON_LEVEL, 'posWeaponX': x, 'posWeaponY': y,
            'numberEnemyPointUpgrade': more, 'indexBg': stage,
            'dungeonLevelConfigs': [
                {'level': level, 'numberWave': len(WAVE_POINTS), 'powerEnemyPoint': round(first + more * (level - 1), 2),
                 'wavesConfig': waves(stage, level)} for level in range(1, LEVELS + 1)]}


def pay(name, rewards):
    rows = [{'level': level, 'reward': money(**{
        currency: first + more * (level - 1) for currency, (first, more) in rewards.items()})}
        for level in range(1, LEVELS + 1)]
    return {'typeDungeon': name, 'maxLevelDungeon': MAX_LEVEL, 'numberLevelCalculate': [1] * len(rewards),
            'typeCalculate': ['Linear'] * len(rewards), 'numberUp': [more for _, more in rewards.values()],
            'rewardConfigs': rows}


def tables():
    return {
        'Dungeon.DungeonConfigData': {
            'sizeGrid': GRID,
            'dungeonConfigs': [battle(name, weapon, stage, power)
                               for name, (weapon, stage, power, _) in DUNGEONS.items()]},
        'Dungeon.DungeonRewardConfigData': {
            'dungeonRewradConfigs': [pay(name, rewards) for name, (*_, rewards) in DUNGEONS.items()]}}
