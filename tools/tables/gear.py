"""Gear: the bonuses of each piece, and what levels, merging and recycling cost and return."""
from ids import MONEY, STATS

RARITIES = ('common', 'uncommon', 'rare', 'legendary', 'mythic', 'exotic', 'immortal')
CAPS = (0, 0, 0, 2, 2, 2, 3)
STEPS = [(rarity, step) for rarity, cap in enumerate(CAPS) for step in range(cap + 1)]

# The stat of a slot in percent, for each step: its value at level 1, and what each further level adds.
STAT_BASE = (6, 9, 13, 18, 21, 24, 30, 34, 38, 46, 52, 58, 70, 78, 86, 95)
STAT_STEP = (1, 1, 2, 2, 2, 2, 3, 3, 3, 4, 4, 4, 5, 5, 5, 6)
LEVELS = (10, 20, 30, 40, 60, 80, 100)  # highest level for each rarity

# slot: its stat, how many pieces, what they give from each rarity on, what each of the last two gives besides:
# its value, what it is about, and two more amounts where its kind has them
SLOTS = {
    'helmet': ('health', 7, (('health', .02), ('defense_buff', .1), ('critical_chance', .03), ('health', .1),
                             ('lifesteal_bonus', .2), ('dmg_reduction', .05), ('health', .25)),
               (('hp_poision_to_kill', .05), ('add_target_weapon_linear', 2, 0, .6))),
    'armor': ('health', 7, (('health', .02), ('defense_buff', .1), ('dmg_reduction', .02), ('health', .1),
                            ('defense_buff', .3), ('dmg_reduction', .05), ('health', .25)),
              (('mirror_armor', .2), ('active_skill_counter_attack', .1, 8, 1))),
    'charm': ('attack', 7, (('attack', .02), ('critical_damage', .1), ('coins_gained', .15), ('attack', .1),
                            ('attack_speed', .1), ('pet_dmg', .3), ('attack', .25)),
              (('bonus_projectile_linear', 1), ('bonus_dame_from_money', .01, MONEY['gold'], 10, .2))),
    'spell_book': ('attack', 9, (('attack', .02), ('spell_unlock', 1), ('spell_damage', .2), ('attack', .1),
                                 ('spell_damage', .4), ('attack_speed', .1), ('spell_damage', .8)),
                   (('pet_ats', .1), ('spawn_poision_aoe', 30, 3))),
}
BETTER_ROW = 2    # index of the bonus that grows by a tenth with each piece
# Instead, common charms make weapons of one kind more frequent. For weapons that heal or protect, the bonus is smaller.
CHARMS = (('heal_loot', .04), ('shield_loot', .1), ('poison_loot', .2), ('blast_loot', .15), ('freeze_loot', .1))


def effect(kind, value, id):
    if kind == 'spell_damage':
        return ('spell_stat_change', value, 'multiply_add', 0)
    if kind == 'spell_unlock':
        return (kind, value, 'add', id)
    if kind in STATS:
        return ('stat_change', value, 'multiply_add' if kind == 'health' else 'add', STATS[kind])
    return (kind, value, 'add', 0)


def special(kind, value, about=0, interval=0, most=0):
    type, value, calculation, target = effect(kind, value, about)
    return [{'rarity': RARITIES[rarity], 'gearEffects': [
        {'gearRarityValue': step, 'specialEffectType': type, 'specialEffectTarget': 'hero',
         'specialEffectValue': value, 'specialEffectInterval': interval, 'specialMaxValueEffect': most,
         'specialEffectCalculation': calculation, 'specialEffectTargetId': about or target}
        for step in range(CAPS[rarity] + 1)]} for rarity in range(3, 7)]


def piece(slot, id, count, effects, specials):
    rows = []
    for rarity, (kind, value) in enumerate(effects):
        if rarity == BETTER_ROW:
            if slot == 'charm' and id <= len(CHARMS):
                kind, value = CHARMS[id - 1]
            else:
                value = round(value * (1 + .1 * (id - 1)), 4)
        type, value, calculation, target = effect(kind, value, id)
        rows.append({'rarity': RARITIES[rarity], 'gearEffect': {
            'effectType': type, 'effectTarget': 'hero', 'effectValue': value, 'effectCalculation': calculation,
            'effectTargetId': target}})
    place = id - 1 - (count - len(specials))  # among the special ones
    return {'id': id, 'isSpecial': place >= 0, 'gearRarityDetails': rows,
            'gearSpecialDetails': special(*specials[place]) if place >= 0 else []}


def step(place):
    return f'{RARITIES[place[0]]}_{place[1]}'


def recycling(place):
    """Returns exactly what the piece was merged from."""
    rarity, value = place
    back, billets = (rarity, value) if value else (rarity - 1, 3)
    return {'source': step(place), 'gearRecycle': {'amount': 1, 'rarity': RARITIES[back], 'rarityValue': 0},
            'billetRecycle': {'amount': billets, 'rarity': RARITIES[back]}}


def tables():
    table = {f"{slot.replace('_b', 'B')}DetailConfig": [piece(slot, id, *pieces) for id in range(1, pieces[0] + 1)]
             for slot, (stat, *pieces) in SLOTS.items()}
    first_merged_by_rarity = STEPS.index((3, 1))
    table |= {
        'gearRarityCapConfig': [{'gearRarity': rarity, 'rarityCap': cap} for rarity, cap in zip(RARITIES, CAPS)],
        'gearEnhanceConfig': [
            {'rarityInfo': step(place), 'statBase': base, 'levelTo': list(range(10, LEVELS[place[0]] + 1, 10)),
             'statStep': [gain] * (LEVELS[place[0]] // 10)}
            for place, base, gain in zip(STEPS, STAT_BASE, STAT_STEP)],
        'gearEnhanceCostConfig': {'moneyType': 'enhance_stone', 'upgradeCostBase': 15, 'upgradeCostStep': 5},
        'gearBlueprintCostConfig': [{'blueprintLevel': 10 * k, 'blueprintCost': 15 * k} for k in range(1, 10)],
        'statBonusConfig': [{'gearType': slot, 'statType': stat} for slot, (stat, *rest) in SLOTS.items()],
        'gearMergeConfig': [
            {'mergeInfo': step(place),
             'mergeTypes': ['duplicate'] * 2 if index < first_merged_by_rarity else ['gear_rarity']}
            for index, place in enumerate(STEPS) if index],
        'gearRecycleConfig': [recycling(place) for place in STEPS[first_merged_by_rarity:]],
    }
    return {'Gear.GearConfigData': table}
