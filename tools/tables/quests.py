"""The quests of a day and of a week, and the chests that their score opens."""
from ids import MONEY, SHOP


def quest(kind, number, target='none', of=-1):
    return {'questType': kind, 'questTarget': target, 'targetId': of, 'requireNumber': number}


def reward(kind, quantity, of=-1):
    return {'resourceType': kind, 'resourceId': of, 'rewardQuantity': quantity, 'resourceRarity': 'none',
            'resourceRarityValue': 0}


def money(name, quantity):
    return reward('money', quantity, MONEY[name])


# The quest, and the feature to which it leads.
DAILY = [
    (quest('daily_login', 1), 'none'),
    (quest('complete_wave_campaign', 20), 'campaign'),
    (quest('defeat_enemy', 65), 'campaign'),
    (quest('merge_item', 15), 'campaign'),
    (quest('reroll_item', 3), 'campaign'),
    (quest('buy_shop_campaign', 2), 'campaign'),
    (quest('open_chest_shop', 2, 'sliver_chest', 0), 'shop'),
    (quest('spend_currency', 30, 'energy', MONEY['energy']), 'explore'),
    (quest('enhance_equipment', 2), 'equipment'),
    (quest('clear_any_dungeon', 2), 'dungeon'),
    (quest('claim_afk_reward', 1), 'explore'),
    (quest('watch_ad_daily', 2), 'none'),
]
SCORE = 10
DAILY_CHESTS = {20: ('death_coin', 100), 40: ('enhance_stone', 30), 60: ('exp_shard', 6), 80: ('silver_key', 2),
                100: ('gem', 50)}
WEEKLY_CHESTS = {150: ('enhance_stone', 100), 300: ('gold_key', 1), 450: ('gem', 100), 600: ('gold_key', 2)}

# The quests of a week are those of a day in battles and in the shop, with five times the number.
WEEKLY = [({**data, 'requireNumber': 5 * data['requireNumber']}, place) for data, place in DAILY[1:8]]
WEEKLY_BONUS = {1: 10, 3: 20, 5: 30}  # number of completed quests: gems


def row(number, data, place):
    return {'id': number, 'questData': data, 'questAd': int(data['questType'] == 'watch_ad_daily'),
            'reward': reward('daily_quest_score', SCORE), 'directionType': place,
            'directionId': SHOP['GEAR'] if place == 'shop' else -1}


def chests(rewards):
    return [{'scoreClaim': score, 'reward': money(*content)} for score, content in rewards.items()]


def tables():
    return {'Quest.DailyQuestDataConfig': {
        'dailyQuests': [row(number, *entry) for number, entry in enumerate(DAILY, 1)],
        'dailyRewardBonus': chests(DAILY_CHESTS), 'weeklyRewardBonus': chests(WEEKLY_CHESTS)},
        'Quest.WeeklyQuestDataConfig': {
            'numberQuestConfig': 5, 'weeklyQuests': [row(number, *entry) for number, entry in enumerate(WEEKLY, 1)]},
        'Quest.QuestBonusDataConfig': {'bonusRewardQuests': [
            {'id': number, 'scoreClaim': done, 'rewards': [money('gem', gems)]}
            for number, (done, gems) in enumerate(WEEKLY_BONUS.items())]}}
