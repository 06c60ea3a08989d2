"""The carnivals: seven days of quests, the prizes that their points open, and the packs and gifts of each day.

Each comes once, when the one before is over and the player has come far enough."""
from ids import MONEY
from quests import money, quest, reward

DAYS = range(1, 8)
POINTS, GEMS = 10, 5  # for each quest


def daily(**kinds):
    """Quests of each day, all counted from the first one on: what a day adds."""
    return lambda day: [quest(kind, step * day) for kind, step in kinds.items()]


def energy(day):
    return quest('spend_currency', 30 * day, 'energy', MONEY['energy'])


def gold(day):
    return quest('earn_currency', 800 * day, 'gold', MONEY['gold'])


def piece(slot, id):
    return {**reward(f'gear_{slot}', 1, id), 'resourceRarity': 'legendary'}


# The chapter that unlocks it, the quests of every day, one more quest for each day, and the last prizes.
CARNIVALS = [
    (15, lambda day: [*daily(complete_wave_campaign=15, defeat_enemy=65, merge_item=10)(day), energy(day)],
     [quest('enhance_equipment', 5), quest('open_chest_shop', 5), quest('enhance_hero', 3),
      quest('clear_any_dungeon', 6), quest('clear_tower', 101), quest('open_egg', 30),
      quest('clear_level_campaign', 25)],
     [money('special_key', 3)]),
    (35, lambda day: [quest('kill_boss', day + 1), *daily(use_blast_dame=10000, challenge_tower=3)(day), gold(day)],
     [quest('enhance_pet', 10), quest('open_chest_shop', 6), quest('collect_weapon', 40), quest('enhance_equipment', 8),
      quest('open_egg', 45), quest('reach_combat_power', 14000), quest('clear_any_dungeon', 12)],
     [piece('armor', 7)]),
    (45, lambda day: [quest('complete_level_campaign', day + 1),
                      *daily(gain_shield=500, heal_hp=1000, enhance_pet=4)(day)],
     [quest('clear_any_dungeon', 2), quest('enhance_hero', 4), quest('open_chest_shop', 8), quest('open_egg', 45),
      quest('collect_weapon', 45), quest('clear_tower', 201), quest('reach_combat_power', 16000)],
     [piece('charm', 7)]),
    (55, lambda day: [*daily(defeat_enemy=80, use_blast_dame=15000)(day), gold(day), energy(day)],
     [quest('kill_boss', 2), quest('enhance_pet', 15), quest('challenge_tower', 12), quest('enhance_equipment', 10),
      quest('heal_hp', 8000), quest('clear_any_dungeon', 12), quest('reach_combat_power', 18000)],
     [piece('helmet', 7), piece('spell_book', 9)]),
]
# Players can get all prizes without this quest.
LAST_OF_ALL = quest('in_app_purchase', 1)

# The first prizes; each carnival has its own last ones.
POINTS_OF_PRIZES = (60, 120, 180, 240, 300)
PRIZES = [money('silver_key', 3), money('gem', 80), money('gold_key', 2), money('gem', 150)]
GIFTS = [('silver_key', 1), ('energy', 20), ('exp_shard', 15), ('silver_key', 1), ('enhance_stone', 50), ('energy', 20),
         ('gold_key', 1)]


def quests(event, day):
    level, of_each_day, of_its_own, last_prizes = CARNIVALS[event - 1]
    last = [LAST_OF_ALL] if event == len(CARNIVALS) and day == DAYS[-1] else []
    return [*of_each_day(day), of_its_own[day - 1], *last]


def packs(event, day):
    def pack(id, title, number, *rewards):
        return {'packId': id, 'localizeKey': title, 'localizeParam': number,
                'isFree': id.endswith('free'), 'rewards': [money(*content) for content in rewards]}

    if event > 1:
        return [pack(f'carnival_{event}_{day}_free', 'carnival_pack_free', '', GIFTS[day - 1])]
    return [pack(f'carnival_{day}_free', 'carnival_pack_free', '', ('silver_key', 1)),
            pack(f'carnival_{day}_1', 'carnival_pack', '1', ('gem', 150), ('gold_key', 2)),
            pack(f'carnival_{day}_2', 'carnival_pack', '2', ('gem', 400), ('special_key', 2))]


def prizes(last):
    rows = [*PRIZES[:len(POINTS_OF_PRIZES) - len(last)], *last]
    return [{'rewardId': number, 'activityPointRequired': points, 'rewards': [prize]}
            for number, (points, prize) in enumerate(zip(POINTS_OF_PRIZES, rows), 1)]


def tables():
    rewards = [reward('carnival_activity_point', POINTS), money('gem', GEMS)]
    carnivals = list(enumerate(CARNIVALS, 1))
    return {'GameEvent.SevenDaysCarnivalConfigData': {
        'eventQuests': [{
            'eventId': event, 'isActive': True, 'minLevelUnlock': level, 'maxLevelUnlock': 9999, 'timeFinish': 8,
            'timeOpenNextQuest': 1, 'quests': [
                {'questId': 100 * day + number, 'questData': data, 'rewards': rewards}
                for day in DAYS for number, data in enumerate(quests(event, day), 1)]}
            for event, (level, *more) in carnivals],
        'bigRewards': [{'eventId': event, 'rewards': prizes(last)} for event, (*more, last) in carnivals],
        'eventSales': [{'eventId': event, 'sales': [{'day': day, 'eventPacks': packs(event, day)} for day in DAYS]}
                       for event, row in carnivals]}}
