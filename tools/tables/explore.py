"""Explorations: the enemies and the weapons."""

ENEMY = {'health': 10, 'attack': 1, 'attack_speed': 2, 'attack_range': 1.6, 'move_speed': 3, 'defense': 0}


def tables():
    return {'Explore.ExploreConfigData': {
        'numberWeaponSpawn': 5,
        'exploreConfig': {
            'minEnemySpawn': 2, 'maxEnemySpawn': 6, 'energyOptions': [1, 2, 3, 5], 'playerAttackSpeed': 2,
            'statsEnemy': ENEMY, 'idEnemiesSpawn': [1, 2, 3, 5, 7, 8],
            'idWeaponsRandom': [1, 2, 3, 5, 11, 14, 20, 23]}}}
