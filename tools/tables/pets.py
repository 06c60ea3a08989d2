"""The pets: their skills in battle, their costs, the summons, and their traits."""
from math import ceil

from ids import STATS

RARITIES = ('common', 'uncommon', 'rare', 'legendary', 'mythic', 'exotic', 'immortal')
SKILL_LEVELS = (1, 1.2, 1.5, 1.8)

# name: rarity, seconds between two attacks, damage as a multiple of the hero's attack, further values
PETS = {
    'cat': ('common', 3, 5, {'targetType': 'CLOSEST_ENEMY'}),
    'dog': ('common', 8, 0, {'hero': ('stat_change', 'attack', .08, 5)}),
    'hamster': ('common', 8, 0, {'hero': ('regen_health', None, .03, 0)}),
    'chick': ('common', 2.4, 4, {'targetType': 'RANDOM_ENEMY'}),
    'rabbit': ('uncommon', 2.6, 5.2, {'targetType': 'LOWEST_HP_ENEMY'}),
    'frog': ('uncommon', 3, 5.5, {'special': .3, 'skillDameValue': 2.5, 'skillInterval': 2}),
    'hedgehog': ('uncommon', 3, 5, {'enemy': ('increased_damage_taken', None, .04, 3)}),
    'panda': ('rare', 8, 0, {'hero': ('gain_armor', None, .05, 0)}),
    'monkey': ('rare', 2, 5, {'targetType': 'RANDOM_ENEMY'}),
    'penguin': ('rare', 3, 6.5, {'special': .15, 'skillDameValue': 1}),
    'turtle': ('rare', 8, 0, {'hero': ('stat_change', 'dmg_reduction', .08, 5)}),
    'fox': ('legendary', 3, 10, {'targetType': 'HIGHEST_HP_ENEMY'}),
    'lion': ('legendary', 8, 0, {'hero': ('stat_change', 'attack', .2, 5)}),
    'owl': ('legendary', 8, 0, {'hero': ('stat_change', 'critical_chance', .2, 5)}),
    'octopus': ('mythic', 14, 0, {}),
    'phoenix': ('mythic', 4, 7, {'special': .02}),
    'unicorn': ('exotic', 10, 0, {'special': .06, 'skillDameValue': 1.5}),
    'dragon': ('immortal', 4, 14, {}),
}

BASE_STATS = (.03, .035, .04, .05, .06, .07, .09)
ENHANCE_STATS = (.001, .0012, .0015, .002, .0025, .003, .004)

SUMMONERS = (
    (50, (70, 25, 5, 0, 0, 0, 0)),
    (100, (64, 28, 8, 0, 0, 0, 0)),
    (200, (57, 31, 11, 1, 0, 0, 0)),
    (300, (50, 33, 15, 2, 0, 0, 0)),
    (450, (44, 34, 18, 4, 0, 0, 0)),
    (600, (38, 34, 21, 6, 1, 0, 0)),
    (800, (33, 33, 24, 8, 2, 0, 0)),
    (1000, (29, 32, 26, 10, 2.5, .5, 0)),
    (1200, (25, 31, 28, 12, 3, 1, 0)),
    (1500, (21, 30, 29, 14, 4, 1.5, .5)),
)
BUILDERS = (
    (100, (.7, .25, .05, 0, 0, 0, 0)),
    (250, (.62, .29, .08, .01, 0, 0, 0)),
    (500, (.54, .32, .12, .02, 0, 0, 0)),
    (900, (.47, .34, .15, .04, 0, 0, 0)),
    (1400, (.4, .35, .18, .06, .01, 0, 0)),
    (2000, (.34, .35, .21, .08, .02, 0, 0)),
    (2800, (.28, .34, .24, .11, .03, 0, 0)),
    (3800, (.23, .32, .26, .14, .04, .01, 0)),
    (5000, (.18, .3, .28, .17, .055, .015, 0)),
    (6500, (.14, .27, .29, .2, .08, .02, 0)),
    (8500, (.1, .24, .3, .23, .1, .025, .005)),
    (11000, (.07, .2, .3, .26, .12, .04, .01)),
)
# The highest value of a common trait, and the factor for each rarity.
TRAITS = {'attack': .06, 'health': .06, 'critical_damage': .09, 'defense_buff': .09, 'pet_dmg': .09,
          'coins_gained': .06, 'poison_damage': .15, 'lucky': .015}
TRAIT_FACTORS = (1, 1.5, 2.2, 3.3, 4.7, 6, 8)


def by_level(value):
    """Returns the value for each level of the skill; an empty list for a pet without one."""
    return [round(value * factor, 4) for factor in SKILL_LEVELS] if value else []


def skill_effect(target, given):
    type, stat, value, duration = given
    return {'effectType': type, 'effectTarget': target, 'effectsValue': by_level(value),
            'effectCalculation': 'multiply_add' if type == 'gain_armor' else 'add', 'effectDuration': duration,
            'effectInterval': 0, 'effectTargetId': STATS.get(stat, 0), 'maxStack': 0}


def skill(id, cooldown, damage, more):
    effects = [skill_effect(target, more[target]) for target in ('hero', 'enemy') if target in more]
    return {'petId': id, 'skillsValue': by_level(damage), 'skillsValueSpecial': by_level(more.get('special', 0)),
            'targetType': more.get('targetType', 'CLOSEST_ENEMY'), 'skillDameValue': more.get('skillDameValue', 0),
            'skillDuration': effects[0]['effectDuration'] if effects else 0,
            'skillInterval': more.get('skillInterval', 0), 'skillCooldown': cooldown, 'effects': effects}


def costs(rarity):
    """Returns the costs of levels 1 to 100. The rarest pets need a copy of themselves only on some levels."""
    def copies(step):
        return ceil(step / (8, 10, 14, 20)[rarity]) if rarity < 4 else int(step % (5 if rarity == 4 else 10) == 0)
    return [{'level': step, 'fragmentRequire': copies(step),
             'petFoodRequire': int((10 + 4 * (step - 1)) * (1 + .25 * rarity))} for step in range(1, 100)]


def level_effects(rarity):
    def stat(level, name):
        return {'levelRequire': level, 'effectType': 'stat_change', 'effectActiveType': 'passive',
                'effectTarget': 'hero', 'effectValue': round(.01 * (1 + rarity), 4),
                'effectCalculation': 'multiply_add' if name == 'health' else 'add', 'effectTargetId': STATS[name]}

    def skill_level(level):
        return {'levelRequire': level, 'effectType': 'level_up_skill_pet', 'effectActiveType': 'passive',
                'effectTarget': 'other', 'effectValue': 1, 'effectCalculation': 'add', 'effectTargetId': 0}
    return [skill_level(20), stat(40, 'attack'), skill_level(60), stat(80, 'health'), skill_level(100)]


def tables():
    pets = list(enumerate(PETS.values(), 1))
    return {'Pet.PetConfigData': {
        'petsCommonConfig': [{'petId': id, 'rarity': rarity, 'previewPos': 0} for id, (rarity, *skills) in pets],
        'petsSkillConfigCsv': [skill(id, *skills) for id, (rarity, *skills) in pets],
        'petsStatConfig': [{'petRarity': rarity, 'petStats': [
            {'statType': stat, 'baseValue': BASE_STATS[i], 'enhanceValue': ENHANCE_STATS[i]}
            for stat in ('attack', 'health')]} for i, rarity in enumerate(RARITIES)],
        'petsEffectConfig': [{'petRarity': rarity, 'petEffects': level_effects(i)}
                             for i, rarity in enumerate(RARITIES)],
        'petSummonersConfig': [{'summonLevel': i, 'summonTimeToLevelUp': count, 'chances': percents}
                               for i, (count, percents) in enumerate(SUMMONERS, 1)],
        'petSummonPriceConfig': [
            {'summonType': 'SummonX15', 'eggRequire': 15, 'gemRequire': 60, 'summonCount': 15, 'multiplyOption': [1]},
            {'summonType': 'SummonX35', 'eggRequire': 35, 'gemRequire': 120, 'summonCount': 35,
             'multiplyOption': [1, 2, 3]},
            {'summonType': 'SummonAds', 'eggRequire': 0, 'gemRequire': 0, 'summonCount': 5, 'multiplyOption': [1]}],
        'petSummonAdsConfig': {'adsPerDay': 2, 'increaseCountEachTime': 1, 'maxCount': 15},
        'petBuildStatRateConfig': [
            {'percentType': 'percent_90_100', 'percentMin': .9, 'percentMax': 1, 'rate': .1},
            {'percentType': 'percent_80_90', 'percentMin': .8, 'percentMax': .9, 'rate': .2},
            {'percentType': 'percent_70_80', 'percentMin': .7, 'percentMax': .8, 'rate': .3},
            {'percentType': 'percent_60_70', 'percentMin': .6, 'percentMax': .7, 'rate': .4}],
        'petBuildCostConfig': [{'moneyType': 'spirit_stone', 'cost': 20}, {'moneyType': 'ever_stone', 'cost': 1}],
        'petBuildRarityRateConfig': [{'buildLevel': i, 'spiritStoneToLevelUp': stones, 'chances': chances}
                                     for i, (stones, chances) in enumerate(BUILDERS, 1)],
        'petBuildStatsMaxConfig': [
            {'id': i, 'statType': stat, 'statValues': [round(most * factor, 4) for factor in TRAIT_FACTORS],
             'effectType': 'stat_change', 'effectTarget': 'hero',
             'effectCalculation': 'multiply_add' if stat == 'health' else 'add', 'effectDuration': -1,
             'effectInterval': 0, 'effectTargetId': STATS[stat], 'maxStack': 0}
            for i, (stat, most) in enumerate(TRAITS.items(), 1)],
        'petLevelConfigs': [{'rarity': rarity, 'petsLevelConfig': costs(i)} for i, rarity in enumerate(RARITIES)]}}
