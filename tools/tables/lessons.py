"""The lessons for new players: what opens each lesson, and where the hand points."""

FEATURES = dict(uprgade_stat=0, gear=1, dungeon_coin=2, trait=5, relic=7, hero=8, x2_speed=9, quest=10, explore=11,
                shop=21, pet=32)
SHEETS = dict(shop=0, skill=1, campaign=2, hero=4, trait=6, equipment=7, chests=15)
DEATH_COIN, COIN_DUNGEON = 2, 2


def seen(feature):
    return {'tutorialUnlockType': 'anim_feature_unlocked', 'targetId': FEATURES[feature]}


def sheet(name):
    return {'tutorialType': 'open_main_sheet_hard_tut', 'targetId': SHEETS[name]}


def tab(name, inside):
    return {'tutorialType': 'open_other_sheet_hard_tut', 'targetId': SHEETS[name], 'requireId': SHEETS[inside]}


def row(kind, says='', **fields):
    return {'tutorialType': kind, **fields} | ({'extraContent': says} if says else {})


# Conditions, then the steps. After a restart of the game, an unfinished step begins again.
LESSONS = {
    'stat_upgrade_tutorial': ([],),
    'skill_upgrade_tutorial': (
        [seen('uprgade_stat'), {'tutorialUnlockType': 'enough_money', 'targetId': DEATH_COIN, 'targetValue': 20}],
        [sheet('skill'), row('upgrade_skill', 'tutorial_skill')],
        [row('open_main_sheet', targetId=SHEETS['campaign'], requireId=0), row('play_campaign')]),
    'hero_tutorial': (
        [seen('hero')],
        [sheet('campaign'), row('open_wave_reward'), row('close_reward')],
        [sheet('hero'), row('open_hero_enhance'), row('enhance_hero')]),
    'x2_speed_tutorial': (
        [seen('x2_speed')],
        [row('open_screen_campaign'), row('click_x2_speed', 'tutorial_speed'),
         row('active_x2_speed', 'tutorial_speed_free')]),
    'gear_tutorial': (
        [seen('shop')],
        [sheet('shop'), tab('chests', inside='shop'), row('open_chest_sliver')],
        [row('open_main_screen'), row('close_reward'),
         row('show_anim_unlock_feature', targetId=FEATURES['gear'], requireId=-1),
         sheet('equipment'), row('click_item_gear'), row('equip_gear')]),
    'save_slot_tutorial': (
        [{'tutorialUnlockType': 'level_campaign', 'targetId': 3}],
        [row('reach_way_campaign', targetId=4, requireId=3),
         row('click_campaign_save_slot', 'tutorial_save_slot'), row('click_unlock_save_slot')]),
    'explore': (
        [seen('explore')],
        [sheet('campaign'), row('open_explore'), row('click_explore')]),
    'dungeon_tutorial': (
        [seen('dungeon_coin')],
        [sheet('campaign'), row('open_dungeon'), row('click_dungeon', targetId=COIN_DUNGEON)]),
    'quest': (
        [seen('quest')],
        [sheet('campaign'), row('click_quest')]),
    'relic_tutorial': (
        [seen('relic')],
        [sheet('equipment'), row('open_relic'), row('find_relic'), row('relic_owned'), row('relic_equip'),
         row('relic_equip_click')]),
    'pet_tutorial': (
        [seen('pet')],
        [sheet('equipment'), row('open_pet_summon'), row('click_summon_pet')]),
    'trait_tutorial': (
        [seen('trait')],
        [sheet('skill'), tab('trait', inside='skill'), row('change_trait'), row('show_info_trait'),
         row('click_lock_trait'), row('show_synergy_trait')]),
}


def step(number, rows):
    data = [{'subStepId': place, **fields} for place, fields in enumerate(rows, 1)]
    data[-1]['finishStep'] = True
    return {'stepId': number, 'isSequential': True, 'tutorialData': data}


def tables():
    return {'Tutorial.TutorialDataConfig': {
        'unlockConditions': {name: conditions for name, (conditions, *_) in LESSONS.items()},
        'tutorials': {name: [step(number, rows) for number, rows in enumerate(steps, 1)]
                      for name, (_, *steps) in LESSONS.items() if steps}}}
