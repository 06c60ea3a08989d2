"""What skills cost and give, and the weapons that ranks open."""
from campaign import WEAPONS_OF_RANKS

RANKS = ['beginner'] + [f'{stage}_{step}' for stage in ('rookie', 'advanced', 'expert', 'veteran', 'master', 'grand_master')
                        for step in (1, 2, 3)] + ['legendary']
# The third skill of each rank, beside attack and health.
THIRD_STAT = ['critical_chance', 'critical_damage', 'defense_buff', 'coins_gained', 'poison_damage', 'attack_speed',
              'critical_chance', 'defense_buff', 'critical_damage', 'blast_size', 'poison_damage', 'attack_speed',
              'defense_buff', 'critical_chance', 'lucky', 'critical_damage', 'defense_buff', 'attack_speed',
              'blast_size', 'lucky']
# stat: bonus of a level, highest number of levels that count
BUFFS = {
    'attack': (.05, 120), 'health': (.05, 120), 'attack_speed': (.01, 20), 'critical_damage': (.03, 40),
    'defense_buff': (.08, 40), 'blast_size': (.03, 20), 'poison_damage': (.3, 20), 'critical_chance': (.01, 30),
    'chips_on_kill_chance': (.01, 10), 'extra_item_chance': (.02, 10), 'free_reroll': (1, 3),
    'coins_gained': (.03, 30), 'lucky': (.01, 20), 'backpack_slot': (1, 6)}

# Milestones, three for each rank; most of the first ranks open a weapon.
SLOTS_AT = (1, 7, 13, 19, 25, 31)
REROLLS_AT = (0, 10, 18)
OTHERS = ['extra_item_chance', 'lucky', 'critical_chance', 'coins_gained', 'blast_size', 'critical_damage',
          'defense_buff', 'chips_on_kill_chance']


def cost(rank):
    return round((20 + 12 * rank + 4 * rank ** 2) * 1.4 ** max(rank - 10, 0))


def milestones():
    weapons, turn = iter(WEAPONS_OF_RANKS), 0
    for index in range(3 * len(RANKS)):
        weapon = next(weapons, None) if index % 3 == 2 else None
        if weapon:
            yield {'weaponId': weapon, 'skillId': 'none'}
        elif index in SLOTS_AT:
            yield {'weaponId': -1, 'skillId': 'backpack_slot'}
        elif index in REROLLS_AT:
            yield {'weaponId': -1, 'skillId': 'free_reroll'}
        else:
            yield {'weaponId': -1, 'skillId': OTHERS[turn % len(OTHERS)]}
            turn += 1


def tables():
    ranks = [{'playerRank': name, 'upgradeCost': cost(rank), 'stat_upgrade_1': 'attack', 'stat_upgrade_2': 'health',
              'stat_upgrade_3': THIRD_STAT[rank]} for rank, name in enumerate(RANKS)]
    buffs = [{'id': stat, 'upPerLevel': value, 'skillCalculation': 'multiply_add' if stat == 'health' else 'add',
              'statSkillBuff': stat, 'capLevel': cap} for stat, (value, cap) in BUFFS.items()]
    return {'Skill.SkillConfigData': {
        'skillUpgradeCsv': {'upgradePerStat': 5}, 'skillConfigs': ranks, 'skillBuffDetails': buffs,
        'skillMilestones': list(milestones()), 'skillRequireDetails': []}}
