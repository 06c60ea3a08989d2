"""The enemies. All enemies of one kind have the same stats."""

# kind: ids, health, dmg_reduction, attack, seconds between attacks, attack_range, move_speed
KINDS = {
    'light': ((1, 3, 10, 24, 25), 9, 0, 3, 1, 1.6, 1.9),
    'normal': ((2, 4, 5, 7, 8, 9, 20), 11, .15, 4, 1.2, 1.6, 1.5),
    'ranged': (range(13, 20), 9, 0, 3, 1.9, 6.5, 1.3),
    'tough': ((11, 12, 21, 22, 23), 14, .45, 5, 1.5, 1.6, 1),
    'elite': ((6,), 18, .65, 9, 1.6, 1.8, 1.2),
    'boss': (range(31, 39), 120, None, 11, 1.4, 4.2, .8),
}
IDS = sorted(id for ids, *_ in KINDS.values() for id in ids)
BOSSES = KINDS['boss'][0]
BOSS_REDUCTION = (.6, .7, .76, .79, .81, .82, .825, .83)
FREEZING = 17  # each of its hits freezes a weapon, so it shoots seldom
FREEZING_SECONDS = 5
HELPERS = (1, 3, 10, 3, 25, 24, 24, 10)  # for each boss, the light enemy of its stage
VARIANTS = (0, 1)


def enemy(id, health, reduction, attack, seconds, reach, speed):
    row = {'enemyId': id, 'stats': {
        'health': health, 'dmg_reduction': reduction, 'attack': attack,
        'attack_speed': FREEZING_SECONDS if id == FREEZING else seconds,
        'attack_range': reach, 'move_speed': speed, 'defense': 0}}
    if id in BOSSES:
        row['stats']['dmg_reduction'] = BOSS_REDUCTION[id - BOSSES[0]]
        row |= {'isBoss': True,
                'bossConfig': {'minionId': HELPERS[id - BOSSES[0]], 'timeToCallMinions': 10, 'minionsCallAmount': 1}}
    return row


def tables():
    rows = sorted((enemy(id, *kind) for ids, *kind in KINDS.values() for id in ids),
                  key=lambda row: row['enemyId'])
    previews = [{'enemyId': row['enemyId'], 'enemySkinData': f'enemy_spine_{row["enemyId"]}_SkeletonData',
                 'enemySkinName': '', 'animIdle': 'idle', 'scalePreview': .6 if 'isBoss' in row else 1}
                for row in rows]
    return {'Enemies.EnemyConfigData': {
        'enemyBaseStatsConfigs': [{'idConfig': variant, 'enemyBaseStatMaps': rows} for variant in VARIANTS],
        'enemiesPreview': previews}}
