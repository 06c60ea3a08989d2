"""The mine: how rich its floors are, and what lies under their bricks and in their chests."""
from ids import MONEY, item, money

FOR_EVER = -1

# Lowest and highest number of rewards; columns, rows and grade of the chest.
ROOMS = {'S': (12, 16, 3, 2, 'rare'), 'A': (10, 14, 2, 2, 'uncommon'), 'B': (8, 12, 2, 2, 'common'),
         'C': (6, 10, 1, 1, 'common')}
# First and last floor; weight of each room on these floors.
FLOORS = ((1, 10, (1, 9, 30, 60)), (11, 30, (4, 16, 35, 45)), (31, FOR_EVER, (8, 22, 35, 35)))
# Weights for 0 to 4 taps that raise a chest.
RISES = (35, 35, 20, 8, 2)
# Reward, amount, weight, and the highest number on one floor; 0 means no limit.
BRICKS = (('spirit_stone', 2, 40, 0), ('pet_food', 15, 25, 0), ('enhance_stone', 10, 12, 3), ('gem', 3, 5, 2),
          ('ever_stone', 1, 2, 1), ('mine_ice_brick', 1, 10, 4), ('mine_bomb', 1, 6, 2))
ICE = (('spirit_stone', 5, 50, 0), ('gem', 5, 15, 0), ('ever_stone', 1, 15, 0), ('lucky_cart', 1, 20, 0))
# Spirit stones and gems in a chest of each grade. Rare and better chests also contain a lucky cart.
CHESTS = {'common': (10, 5), 'uncommon': (15, 8), 'rare': (25, 12), 'epic': (40, 20), 'legendary': (60, 30),
          'mythic': (90, 50), 'exotic': (140, 80)}


def hidden(rows):
    def rewards(what, amount):
        return money(**{what: amount}) if what in MONEY else [item(what, 0, amount)]

    return [{'id': id, 'rate': rate, 'rewards': rewards(what, amount), 'maxValue': most}
            for id, (what, amount, rate, most) in enumerate(rows, 1)]


def chests():
    for grade, (stones, gems) in CHESTS.items():
        carts = {} if grade in ('common', 'uncommon') else {'lucky_cart': 1}
        yield {'chestGrade': grade, 'rewards': money(spirit_stone=stones, gem=gems, **carts)}


def tables():
    return {'Mine.MineConfigData': {
        'maxKey': 20, 'keyRegenTime': 1800, 'maxNumberWatchAdsAxe': 3, 'axeAdRewards': 5,
        'mineFloorConfigMap': [{'floorType': room, 'minReward': least, 'maxReward': most}
                               for room, (least, most, *_) in ROOMS.items()],
        'mineFloorChestConfigMap': [
            {'floorType': room, 'chestSizeX': columns, 'chestSizeY': rows, 'chestStartGrade': grade}
            for room, (_, _, columns, rows, grade) in ROOMS.items()],
        'floorOpenRateMap': [
            {'level': first, 'maxLevel': last,
             'floors': [{'roomType': room, 'rate': rate} for room, rate in zip(ROOMS, rates)]}
            for first, last, rates in FLOORS],
        'chestRarityRateMap': [
            {'level': 1, 'maxLevel': FOR_EVER,
             'rateChests': [{'rarity': grade,
                             'rates': [{'number_done': taps, 'rate': rate} for taps, rate in enumerate(RISES)]}
                            for grade in ('common', 'uncommon', 'rare')]}],
        'webRewardRateMap': hidden(BRICKS), 'webRewardRateIceBrick': hidden(ICE),
        'mineChestRewardMap': list(chests())}}
