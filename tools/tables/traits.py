"""The traits: the value of each by its rank, and the bonuses for several traits of one people."""
from ids import STATS, money

# rank: its chance, and its value as a multiple of the lowest rank
RANKS = {'SS': (.01, 8), 'S': (.03, 6), 'A': (.08, 4.5), 'B': (.15, 3.5), 'C': (.23, 2.5), 'D': (.25, 1.7),
         'E': (.25, 1)}
TRAITS = {'attack': .025, 'health': .04, 'critical_chance': .01, 'critical_damage': .05, 'defense_buff': .1,
          'coins_gained': .03, 'poison_damage': .2, 'blast_size': .03, 'pet_dmg': .1, 'lucky': .002}

# people: the stat, and its bonus for two, three and five traits
SETS = {'Dwarf': [{'defense_buff': .2}, {'defense_buff': .4}, {'defense_buff': 1}],
        'Minotaur': [{'health': .08}, {'health': .16}, {'health': .4}],
        'Elf': [{'attack_speed': .02, 'dodge_change': .03}, {'attack_speed': .04, 'dodge_change': .06},
                {'attack_speed': .1, 'dodge_change': .12}],
        'Dragon': [{'critical_damage': .1}, {'critical_damage': .2}, {'critical_damage': .5}],
        'Human': [{'attack': .05}, {'attack': .1}, {'attack': .25}]}

# rank: eggs that pay for a trait of the former kind
EGGS = {'SS': 30, 'S': 20, 'A': 12, 'B': 8, 'C': 5, 'D': 3, 'E': 2}
SOME_EGGS = money(egg=30)


def effect(stat, value):
    return {'effectType': 'stat_change', 'effectTarget': 'hero', 'effectValue': round(value, 6),
            'effectCalculation': 'multiply_add' if stat == 'health' else 'add', 'effectTargetId': STATS[stat]}


def tables():
    rates = [{'traitRarity': rank, 'rate': rate} for rank, (rate, factor) in RANKS.items()]
    traits = [{'id': id, 'localizeKey': f'trait_{stat}',
               'buffDetails': [{'traitRarity': rank} | effect(stat, least * factor)
                               for rank, (rate, factor) in RANKS.items()]}
              for id, (stat, least) in enumerate(TRAITS.items(), 1)]
    sets = [{'traitSynergy': people,
             'buffRequired': [{'setRequired': count, 'buffDetails': [effect(*given) for given in gifts.items()]}
                              for count, gifts in zip((2, 3, 5), steps)]}
            for people, steps in SETS.items()]
    return {'Trait.Model.CsvData.TraitConfigData': {
        'traitRarityRateList': rates, 'traitBuffMap': traits, 'traitSynergyBuffMap': sets,
        'traitCompensateCsv': {
            'packTraitId': 'trait_pack', 'maxPetEgg': 300, 'traitToEgg': .2,
            'traitRarityToEggs': [{'traitRarity': rank, 'valueEgg': eggs} for rank, eggs in EGGS.items()],
            'compensateResources': SOME_EGGS, 'compensatePackTrait': SOME_EGGS, 'compensateFundingTrait': SOME_EGGS}}}
