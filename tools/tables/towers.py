"""The tower: the enemies on its floors, the only weapon of the hero on each level, and the rewards."""
from campaign import STAGES
from ids import money

LEVELS, FLOORS = 30, 10
WEAPON_LEVEL = 2
WEAPONS = ((5, -1, -1), (14, -1, 0))  # weapon and its cell, on odd levels and on even ones
# Strength that the enemies of a floor share, and what each level, floor and pass through all levels adds.
POWER, PER_LEVEL, PER_FLOOR, PER_PASS = 45, 18, 2.5, 540
BOSS_PART = .9  # share of the strength of an ordinary floor
STATS = {'health': 10, 'attack': 2, 'attack_speed': 1.4, 'attack_range': 1.6, 'move_speed': 1.5, 'defense': 0}


def enemies(level, number):
    """Returns light and normal enemies in turn, more on every second floor; on the top floor, only the boss."""
    light, normal, *_, boss = STAGES[(level - 1) % len(STAGES) + 1]
    if number == FLOORS:
        return [boss]
    return [(light, normal)[place % 2] for place in range(3 + (number - 1) // 2)]


def power(level, number):
    whole = POWER + PER_LEVEL * (level - 1) + PER_FLOOR * (number - 1)
    return round(whole * BOSS_PART, 1) if number == FLOORS else whole


def floor(level, number):
    return {'floorId': number, 'enemyPowerUp': power(level, number),
            'idEnemiesSpawn': enemies(level, number), 'statsEnemy': STATS}


def level(number):
    id, x, y = WEAPONS[(number - 1) % 2]
    return {'level': number, 'idWeapon': id, 'levelWeapon': WEAPON_LEVEL, 'posWeaponX': x, 'posWeaponY': y,
            'floors': [floor(number, place) for place in range(1, FLOORS + 1)]}


def reward(currency, first, more):
    return {**money(**{currency: first})[0], 'calculationTypeByLevel': 'add', 'levelLinearAdd': 1, 'linearReward': more}


def tables():
    return {'Tower.TowerConfigData': {
        'idBg': 4, 'levelUnlockAuto': 2, 'floorUnlockAuto': 1,
        'currencyConfig': {'timeToAddTicket': 14400, 'maxTicket': 5, 'maxAdWatchInDay': 2, 'valueGemToBuy': 30,
                           'numberToBuyInDay': 3},
        'towerRewards': {'rewardsLevelPass': [reward('gem', 50, 0), reward('silver_key', 2, 0)],
                         'rewardsFloor': [reward('enhance_stone', 12, 2)],
                         'rewardsFloorEnd': [reward('enhance_stone', 30, 5)]},
        'powerEnemyLinear': PER_PASS, 'statsEnemyScaleUp': ['health', 'attack'],
        'towerLevels': [level(number) for number in range(1, LEVELS + 1)]}}
