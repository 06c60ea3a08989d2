"""The relics: three of each of seven kinds, found one of each kind after the other."""

HERO_STAT = {'attack': 2, 'health': 4, 'pet_dmg': 29}
FREEZE, POISON, BLAST = 1, 2, 8  # what weapons are known for
HIT_FREEZE, HIT_POISON, HIT_SLOW = 2, 7, 9  # what weapons do
GOLD = 0
KILLS = 12  # for one heal

# Of each kind: what its third relic gives to who owns it, and what the three give while they are equipped.
KINDS = [
    (('critical_chance', .01, .001), [('stat_change', value, HERO_STAT['attack']) for value in (.05, .08, .12)]),
    (('attack_speed', .01, .001), [('cooldown_weapon_reduce', .1, weapon) for weapon in (BLAST, POISON, FREEZE)]),
    (('coins_gained', .05, .005), [('bonus_heal_regen', value, 0) for value in (.1, .2, .3)]),
    (('critical_damage', .03, .005), [('weapon_effect_bonus_damage_take', .1, hit)
                                      for hit in (HIT_SLOW, HIT_POISON, HIT_FREEZE)]),
    (('pet_dmg', .03, .005), [('stat_change', value, HERO_STAT['pet_dmg']) for value in (.1, .15, .25)]),
    (('poison_damage', .05, .01), [('kill_enemy_to_heal', value, KILLS) for value in (.02, .03, .04)]),
    (('defense_buff', .05, .01), [('add_money_start_game', value, GOLD) for value in (20, 35, 50)]),
]


def tables():
    info, owned, enhance, equipped = [], [], [], []
    for kind, (third, effects) in enumerate(KINDS, 1):
        stats = [('attack', .02, .005), ('health', .02, .005), third]
        for (stat, value, step), (effect, strength, target) in zip(stats, effects):
            id = len(info) + 1
            info.append({'id': id, 'relicType': f'r{kind}'})
            owned.append({'id': id, 'statType': stat, 'baseValue': value, 'enhanceValue': step,
                          'calculationType': 'multiply_add' if stat == 'health' else 'add'})
            enhance.append({'id': id, 'baseCost': 5, 'enhanceCostMultiply': 1.12})
            equipped.append({'relicId': id, 'effectType': effect, 'effectValue': strength,
                             'effectTargetId': target, 'calculationType': 'add'})
    order = [id for first in (1, 2, 3) for id in range(first, len(info) + 1, 3)]
    finds = [{'turn': turn, 'relicId': id, 'cost': 10 + 3 * turn * (turn - 1) // 2}
             for turn, id in enumerate(order, 1)]
    return {'Relic.Model.DataCsv.RelicConfigData': {
        'relicCommonInfoMap': info, 'relicOwnedEffectMap': owned, 'relicUnlockCostMap': finds,
        'relicEnhanceCostMap': enhance, 'relicEquippedEffectMap': equipped}}
