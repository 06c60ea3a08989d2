"""What the shop sells, for real money and for currencies, what its chests hold, and when packs are offered."""
from ids import FEATURES, MONEY, SHOP, item, money

# ---- packs ----

# type of the pack, contents, bonus in percent
BUNDLES = {
    'remove_ads': ('REMOVE_AD_NORMAL', [item('remove_ad', 0)], 0),
    'remove_ads_premium': ('REMOVE_AD_PREMIUM', [item('remove_ad', 0), *money(gem=800)], 0),
    'hero_zafir': ('HERO_PACK_1', [item('hero', 106), *money(gem=200)], 300),
    'hero_felix': ('HERO_PACK_2', [item('hero', 107), *money(gem=400)], 300),
    'hero_mirela': ('HERO_PACK_3', [item('hero', 108), *money(gem=600)], 300),
    'starter_pack': ('STARTER_PACK', [item('hero', 105), *money(gem=200, gold_key=2)], 300),
    'x2_pack': ('X2_PACK', [item('x2_speed', 2)], 0),
    'x3_pack': ('X3_PACK', [item('x2_speed', 3)], 0),
    'x3_pack_discount': ('X3_PACK_DISCOUNT', [item('x2_speed', 3)], 0),
}
DAILY_BUNDLES = {
    'trait_pack': ('TRAIT_PACK', money(trait=100), 300),
    'relic_pack': ('RELIC_PACK', money(relic=200), 300),
    'pet_pack': ('PET_SHOP_PACK', money(egg=60, pet_food=300), 300),
}
TIMED_BUNDLES = {
    'energy_pack': ('ENERGY_PACK', money(energy=100, gem=80), 300),
    'gear_custom': ('GEAR_CUSTOMIZE_PACK', [item('customize_reward', choice) for choice in (1, 2, 3)], 300),
    'pet_timed': ('PET_DURATION_PACK', money(egg=100, ever_stone=5), 300),
}
TIMED_SECONDS = 7200
CHOICES = {
    1: money(gold_key=3) + money(gem=300),
    2: money(enhance_stone=300, blueprint_helmet=15, blueprint_armor=15, blueprint_charm=15,
             blueprint_spell_book=15),
    3: [item(f'gear_{slot}', 1, resourceRarity='rare') for slot in ('helmet', 'armor', 'charm')],
}
GEMS = (80, 450, 950, 2000, 5500, 12000)
UNLOCKS = {
    'STARTER_PACK': [('CAMPAIGN', 0, 3)],
    'LEVEL_PACK': [('CAMPAIGN', 0, 10)],
    'GEAR': [('FEATURE', FEATURES['gear'], 0)],
    'KEY_DUNGEON': [('FEATURE', FEATURES['dungeon_coin'], 0)],
    'TRAIT_PACK': [('FEATURE', FEATURES['trait'], 0)],
    'RELIC_PACK': [('FEATURE', FEATURES['relic'], 0)],
    'PET_SHOP_PACK': [('FEATURE', FEATURES['pet'], 0)],
    'X3_PACK_DISCOUNT': [('CAMPAIGN', 0, 8), ('FAIL_CAMPAIGN', 0, 0)],
    'ENERGY_PACK': [('ENERGY', 0, 5)],
    'GEAR_CUSTOMIZE_PACK': [('GEAR_RESOURCE', 0, 0)],
    'PET_DURATION_PACK': [('CAMPAIGN', 0, 14)],
}


def bundle(product, row, reset):
    kind, contents, bonus = row
    return {'gameProductId': product, 'resourceItems': contents, 'limitedBuy': 1, 'packType': kind,
            'packResetType': reset, 'bonusReward': bonus}


# ---- currencies and chests ----

# currency, amount, price in gems
COINS = {'coin_1': ('death_coin', 500, 50), 'coin_2': ('death_coin', 1500, 140), 'coin_3': ('death_coin', 5000, 450)}
MARKET = {'market_1': ('silver_key', 1, 25), 'market_2': ('gold_key', 1, 100), 'market_3': ('exp_shard', 30, 50)}

GEAR = 'gear_helmet'  # stands for a piece of any slot
CHESTS = {
    'SILVER': (2, {'common': .5, 'uncommon': .22, 'rare': .05}, (10, .23)),
    'GOLD': (1, {'uncommon': .4, 'rare': .4, 'legendary': .08}, (40, .12)),
}
SPECIAL = {'rare': .1715, 'legendary': .06125, 'mythic': .01225}


def trade(product, row):
    name, amount, gems = row
    return {'gameProductId': product, 'earnType': 'money', 'earnId': MONEY[name], 'earnQuantity': amount,
            'spendType': 'money', 'spendId': MONEY['gem'], 'spendQuantity': gems, 'background': product,
            'packAdType': 'death_coin' if product == 'coin_1' else 'none'}


def claim(product, kind, videos, free, for_video, for_free):
    return {'gameProductId': product, 'packAdType': kind, 'numberWatchAd': videos, 'numberFree': free,
            'resourceItemsAd': for_video, 'resourceItemsFree': for_free}


def chest(kind, row):
    videos, gear, (stones, stone_rate) = row
    outcomes = [(GEAR, 0, 1, rarity, rate) for rarity, rate in gear.items()]
    outcomes.append(('money', MONEY['enhance_stone'], stones, 'none', stone_rate))
    return {'numberWatchAd': videos, 'chestType': kind, 'chestRates': [
        {'resourceType': type, 'id': id, 'quantity': count, 'resourceRarity': rarity, 'rarityValue': 0, 'rate': rate,
         'realRate': rate} for type, id, count, rarity, rate in outcomes]}


# ---- supplies ----

def ways(*directions):
    return [{'directionType': name, 'targetDirection': target}
            for name, target in (each if isinstance(each, tuple) else (each, -1) for each in directions)]


PET_STONES = ways('mine', 'lucky_cart')
SUPPLIES = {
    'gem': (money(gem=220), ways('campaign', ('shop', SHOP['GEM']))),
    'death_coin': (money(death_coin=5500), ways('campaign', 'explore', ('shop', SHOP['DEATH_COIN']))),
    'enhance_stone': (money(enhance_stone=380), ways('tower', 'explore')),
    'exp_shard': (money(exp_shard=135), ways('campaign', ('shop', SHOP['GEAR']))),
    'relic': (money(relic=140), ways('dungeon')),
    'trait': (money(trait=90), ways('dungeon')),
    'egg': (money(egg=50), ways('dungeon')),
    'pet_food': (money(pet_food=1200), ways('dungeon', 'explore')),
    'spirit_stone': (money(spirit_stone=135), PET_STONES),
    'ever_stone': (money(ever_stone=10), PET_STONES),
    'spirit_stone,ever_stone': (money(spirit_stone=90, ever_stone=2), PET_STONES),
    **{f'blueprint_{slot}': (money(**{f'blueprint_{slot}': 15}), ways('campaign'))
       for slot in ('helmet', 'armor', 'charm', 'spell_book')},
}


# Names of packs that have none of their own.
PACK_NAMES = {'blueprint': 'enhance_stone', 'spirit': 'spirit_stone', 'ever': 'spirit_stone'}


def supplies(lacking, contents, directions):
    name = PACK_NAMES.get(lacking.split('_')[0], lacking)
    return {'moneyType': lacking, 'packName': f'supplies_{name}',
            'gameProductId': 'supplies_pet_stones' if ',' in lacking else f'supplies_{lacking}', 'value': .35,
            'rewardCsv': contents, 'directionConfigs': directions}


def tables():
    return {
        'Shop.Model.DataCsv.ShopConfigData': {
            '_needConvertData': [bundle(product, row, 'none') for product, row in BUNDLES.items()] +
                                [bundle(product, row, 'daily') for product, row in DAILY_BUNDLES.items()],
            '_needConvertDurationPackData': [
                {'bundlePack': bundle(product, row, 'daily'), 'packDuration': TIMED_SECONDS}
                for product, row in TIMED_BUNDLES.items()],
            '_needConvertShopGem': [{'gameProductId': f'gem_{number}', 'gemQuantity': gems, 'background': str(number)}
                                    for number, gems in enumerate(GEMS, 1)],
            '_needConvertShopDeathCoin': [trade(*row) for row in COINS.items()],
            '_needConvertShopBlackMarket': [trade(*row) for row in MARKET.items()],
            '_needConvertChestConfig': [chest(*row) for row in CHESTS.items()],
            '_needConvertLevelPackConfig': [{'gameProductId': 'level_pack', 'resourceItems': money(gem=250, exp_shard=60),
                                             'limitedBuy': 1, 'levelUnlock': 10}],
            '_needConvertGearPackConfig': [{'gameProductId': 'gear_pack',
                                            'resourceItems': money(gold_key=5, enhance_stone=300),
                                            'bonusValue': '300'}],
            '_needConvertDungeonPackConfig': [{'gameProductId': 'dungeon_pack', 'resourceItems': money(
                key_dungeon_relic=3, key_dungeon_death_coin=3, key_dungeon_pet=3)}],
            '_needConvertShopUnlockFeature': [
                {'packType': pack, 'unlockConditions': [
                    {'conditionType': kind, 'targetId': target, 'value': value} for kind, target, value in conditions]}
                for pack, conditions in UNLOCKS.items()],
            '_needConvertChestSpecialConfig': [{'gemSpendOpen1': 280, 'gemSpendOpen10': 2500, 'pityLegend': 10,
                                                'pitySpecial': 50, 'guaranteeSpecial': 100, 'specialRate': .02}],
            '_needConvertChestSpecialRateConfig': [
                {'gearType': slot, 'gearRarity': list(SPECIAL), 'rate': list(SPECIAL.values())}
                for slot in ('helmet', 'armor', 'charm', 'spell_book')],
            '_needConvertShopAdFree': [
                claim('free_coin', 'death_coin', 3, 1, money(death_coin=150), money(death_coin=100)),
                claim('free_silver', 'sliver_chest', 2, 1, [item('open_chest', 0)], [item('open_chest', 0)]),
                claim('free_gold', 'gold_chest', 1, 0, [item('open_chest', 1)], [])],
            '_needConvertCustomizeRewards': [{'id': id, 'rewards': rewards} for id, rewards in CHOICES.items()]},
        'Shop.Model.DataCsv.SuppliesPackConfigData': {
            '_suppliesPackCsv': [supplies(lacking, *row) for lacking, row in SUPPLIES.items()]}}
