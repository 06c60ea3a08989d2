"""The products for real money: the price of each in dollars, and the feature that grants it."""

GEMS = (.99, 4.99, 9.99, 19.99, 49.99, 99.99)
ENDLESS = (.99, 1.99, 4.99, 4.99)
SUPPLIES = ('gem', 'death_coin', 'enhance_stone', 'exp_shard', 'relic', 'trait', 'egg', 'pet_food',
            'spirit_stone', 'ever_stone', 'pet_stones', 'blueprint_helmet', 'blueprint_armor', 'blueprint_charm',
            'blueprint_spell_book')

PRODUCTS = {
    'remove_ads': {'remove_ads': 4.99, 'remove_ads_premium': 9.99},
    'hero': {'hero_zafir': 4.99, 'hero_felix': 9.99, 'hero_mirela': 14.99},
    'gem': {f'gem_{number}': price for number, price in enumerate(GEMS, 1)},
    'level_pack': {'level_pack': 2.99},
    'gear_pack': {'gear_pack': 4.99},
    'dungeon_pack': {'dungeon_pack': 2.99},
    'starter_pack': {'starter_pack': 1.99},
    'trait_pack': {'trait_pack': 1.99},
    'relic_pack': {'relic_pack': 1.99},
    'pet_pack': {'pet_pack': 1.99},
    'x2_pack': {'x2_pack': 2.99},
    'x3_pack': {'x3_pack': 5.99},
    'x3_pack_discount': {'x3_pack_discount': 3.99},
    'funding_pack_campaign': {'fund_campaign': 9.99},
    'funding_pack_relic': {'fund_relic': 6.99},
    'funding_pack_trait': {'fund_trait': 6.99},
    'monthly_vip_card_pack': {'vip_month': 6.99},
    'lifetime_vip_card_pack': {'vip_life': 14.99},
    'mine_vip_card_pack': {'vip_mine': 4.99},
    'endless_sale_pack': {f'endless_{chain}_{number}': price for chain in ('gear', 'pet')
                          for number, price in enumerate(ENDLESS, 1)},
    'energy_pack': {'energy_pack': 1.99},
    'customize_gear_pack': {'gear_custom': 4.99},
    'pet_duration_pack': {'pet_timed': 2.99},
    'supplies_pack': {f'supplies_{content}': 1.99 for content in SUPPLIES},
    'seven_days_carnival': {f'carnival_{day}_{number}': price for day in range(1, 8)
                            for number, price in enumerate((1.99, 4.99), 1)},
}


def tables():
    return {'IAP.IAPProductsData': {'_needConvertData': [
        {'gameProductId': product, 'googlePlayId': product, 'googlePlayPrice': price, 'appleAppStoreId': product,
         'appleAppStorePrice': price, 'gameProductType': kind}
        for kind, products in PRODUCTS.items() for product, price in products.items()]}}
