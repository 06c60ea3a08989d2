"""The VIP cards: their rewards at once and each day, and their benefits while they are valid."""
from ids import MONEY, item, money

DAYS_30 = 30 * 24 * 3600
FOR_GOOD = -1


def card(product, seconds, reward, daily, *benefits):
    return {'productId': product, 'timeActive': seconds, 'rewards': reward, 'benefitRewards': list(benefits),
            'dailyClaimRewards': daily}


def tables():
    return {'VipCard.VipCardConfigData': {
        'dailyFreeRewards': money(gem=10),
        'monthlyVipCardConfig': card('vip_month', DAYS_30, money(gem=500), money(gem=60),
                                     item('bonus_ticket_dungeon', 0, 1), item('skip_explore', 0, 1),
                                     item('bonus_time_afk_reward', 0, 4 * 3600)),
        'lifeTimeCardConfig': card('vip_life', FOR_GOOD, money(gem=800), money(gem=30),
                                   item('bonus_reward_explore', 0, 20), item('bonus_money', MONEY['death_coin'], 20)),
        'mineVipCardConfig': card('vip_mine', DAYS_30, money(ever_stone=10), money(mine_axe=10),
                                  item('mine_bonus_max_pick_axe', 0, 10), item('mine_bonus_spirit_stone', 0, 20))}}
