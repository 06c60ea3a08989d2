"""The relics: seven kinds with three relics each. Players find the first relic of all kinds, then the second ones."""
from ids import MONEY, STATS

FREEZE, POISON, BLAST = 1, 2, 8  # special types of weapons
HIT_FREEZE, HIT_POISON, HIT_SLOW = 2, 7, 9  # effects of weapons
KILLS = 12  # kills for one heal
PERCENT = 50  # of the heals

# For each kind: the bonus for players who own its third relic, then the bonuses of all three while equipped.
KINDS = [
    (('critical_chance', .01, .001), [('stat_change', .05, STATS['attack']), ('bonus_dame_only_character', .1, 0),
                                      ('stat_change', .12, STATS['attack'])]),
    (('attack_speed', .01, .001), [('cooldown_weapon_reduce', .1, weapon) for weapon in (BLAST, POISON, FREEZE)]),
    (('coins_gained', .05, .005), [('bonus_heal_regen', .1, 0), ('change_heal_regen_to_armor', .04, PERCENT),
                                   ('bonus_heal_regen', .3, 0)]),
    (('critical_damage', .03, .005), [('weapon_effect_bonus_damage_take', .1, hit)
                                      for hit in (HIT_SLOW, HIT_POISON, HIT_FREEZE)]),
    (('pet_dmg', .03, .005), [('stat_change', .1, STATS['pet_dmg']),
                              ('stat_change', .25, STATS['pet_cast_skill_chance']),
                              ('stat_change', .25, STATS['pet_dmg'])]),
    (('poison_damage', .05, .01), [('kill_enemy_to_heal', value, KILLS) for value in (.02, .03, .04)]),
    (('defense_buff', .05, .01), [('add_money_start_game', 20, MONEY['gold']), ('discount_shop_campaign', .2, 0),
                                  ('add_money_start_game', 50, MONEY['gold'])]),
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
