"""The VIP cards: their rewards at once and each day, and their benefits while they are valid."""

DEATH_COIN, GEM, EVER_STONE, MINE_AXE = 2, 1, 24, 26
DAYS_30 = 30 * 24 * 3600
FOR_GOOD = -1


def item(kind, number, amount):
    return {'resourceType': kind, 'resourceId': number, 'resourceValue': amount}


def money(number, amount):
    return item('money', number, amount)


def card(product, seconds, reward, daily, *benefits):
    return {'productId': product, 'timeActive': seconds, 'rewards': [reward], 'benefitRewards': list(benefits),
            'dailyClaimRewards': [daily]}


def tables():
    return {'VipCard.VipCardConfigData': {
        'dailyFreeRewards': [money(GEM, 10)],
        'monthlyVipCardConfig': card('vip_month', DAYS_30, money(GEM, 500), money(GEM, 60),
                                     item('bonus_ticket_dungeon', 0, 1), item('skip_explore', 0, 1),
                                     item('bonus_time_afk_reward', 0, 4 * 3600)),
        'lifeTimeCardConfig': card('vip_life', FOR_GOOD, money(GEM, 800), money(GEM, 30),
                                   item('bonus_reward_explore', 0, 20), item('bonus_money', DEATH_COIN, 20)),
        'mineVipCardConfig': card('vip_mine', DAYS_30, money(EVER_STONE, 10), money(MINE_AXE, 10),
                                  item('mine_bonus_max_pick_axe', 0, 10), item('mine_bonus_spirit_stone', 0, 20))}}
