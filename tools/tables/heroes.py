"""The heroes: their first stats, and how players get them."""

# id: rarity, attack, health, weapon, bonus stat, how players get the hero
HEROES = {
    101: ('A', 1, 100, 2, ('critical_chance', .05), 'none'),
    102: ('A', 1, 100, 4, ('defense_buff', .2), ('money', 'death_coin', 3000)),
    103: ('A', 1, 100, 6, ('attack_speed', .08), ('first_ad_bonus', 'gem', 300)),
    104: ('S', 1.15, 115, 19, ('attack', .15), ('money', 'gem', 1800)),
    105: ('S', 1.15, 115, 17, ('coins_gained', .25), 'shop_bundle'),
    106: ('S', 1.15, 115, 24, ('heavy_items_pushback', .3), 'shop_bundle'),
    107: ('SS', 1.3, 130, 21, ('critical_damage', .5), 'shop_bundle'),
    108: ('SS', 1.3, 130, 16, ('lifesteal_bonus', .3), 'shop_bundle'),
}
EVERYBODY = {
    'critical_chance': .05, 'critical_damage': 1.5, 'attack_range': 7.7, 'attack_speed': 1, 'defense_buff': 1,
    'coins_gained': 1, 'heavy_items_pushback': 1, 'lifesteal_bonus': 1, 'blast_size': 1, 'poison_damage': 1,
    'slow_multiplier': 1, 'pet_dmg': 1, 'freeze_on_elite_or_boss': .05, 'chips_on_kill_chance': .05,
    'lucky': .02, 'extra_item_chance': .1}


def tables():
    base = [{'id': id, 'idWeapon': weapon, 'stats': {'attack': attack, 'health': health} | EVERYBODY,
             'statsBonus': dict([bonus])}
            for id, (rarity, attack, health, weapon, bonus, unlock) in HEROES.items()]
    cards = [{'heroId': id, 'heroRarity': rarity, 'weaponId': weapon, 'bonusStatType': stat, 'bonusValue': value}
             for id, (rarity, attack, health, weapon, (stat, value), unlock) in HEROES.items()]
    unlocks = []
    for id, (*stats, unlock) in HEROES.items():
        condition, money, price = unlock if isinstance(unlock, tuple) else (unlock, 'none', 0)
        unlocks.append({'id': id, 'unlockCondition': condition, 'spentMoneyType': money, 'spentQuantity': price})
    return {'Player.HeroConfigData': {'heroBaseStatsMap': base},
            'Hero.Model.DataCsv.HeroDetailConfigData': {
                'heroConfigMap': cards, 'heroUnlockConditionMap': unlocks}}
