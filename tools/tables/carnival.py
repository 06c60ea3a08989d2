"""The carnival: seven days of quests, the prizes that their points open, and the packs of each day."""
from quests import MONEY, money, quest, reward

DAYS = range(1, 8)
POINTS, GEMS = 10, 5  # that each quest pays

# One quest of each day is its own.
OF_ITS_OWN = [
    quest('enhance_equipment', 5),
    quest('open_chest_shop', 5),
    quest('enhance_hero', 3),
    quest('clear_any_dungeon', 6),
    quest('clear_tower', 101),
    quest('open_egg', 30),
    quest('clear_level_campaign', 25),
]
PRIZES = {60: ('silver_key', 3), 120: ('gem', 80), 180: ('gold_key', 2), 240: ('gem', 150), 300: ('special_key', 3)}


def quests(day):
    return [quest('complete_wave_campaign', 15 * day), quest('defeat_enemy', 65 * day), quest('merge_item', 10 * day),
            quest('spend_currency', 30 * day, 'energy', MONEY['energy']), OF_ITS_OWN[day - 1]]


def packs(day):
    def pack(name, title, number, *rewards):
        return {'packId': f'carnival_{day}_{name}', 'localizeKey': title, 'localizeParam': number,
                'isFree': name == 'free', 'rewards': [money(*content) for content in rewards]}

    return [pack('free', 'carnival_pack_free', '', ('silver_key', 1)),
            pack('1', 'carnival_pack', '1', ('gem', 150), ('gold_key', 2)),
            pack('2', 'carnival_pack', '2', ('gem', 400), ('special_key', 2))]


def tables():
    event = 1
    rewards = [reward('carnival_activity_point', POINTS), money('gem', GEMS)]
    return {'GameEvent.SevenDaysCarnivalConfigData': {
        'eventQuests': [{
            'eventId': event, 'isActive': True, 'minLevelUnlock': 15, 'maxLevelUnlock': 9999, 'timeFinish': 8,
            'timeOpenNextQuest': 1, 'quests': [
                {'questId': 100 * day + number, 'questData': data, 'rewards': rewards}
                for day in DAYS for number, data in enumerate(quests(day), 1)]}],
        'bigRewards': [{'eventId': event, 'rewards': [
            {'rewardId': number, 'activityPointRequired': points, 'rewards': [money(*prize)]}
            for number, (points, prize) in enumerate(PRIZES.items(), 1)]}],
        'eventSales': [{'eventId': event, 'sales': [{'day': day, 'eventPacks': packs(day)} for day in DAYS]}]}}
