"""The lessons for new players: what opens each lesson, and where the hand points."""
from ids import DUNGEONS, FEATURES, MONEY, SHEETS


def seen(feature):
    return {'tutorialUnlockType': 'anim_feature_unlocked', 'targetId': FEATURES[feature]}


def row(kind, says='', **fields):
    return {'tutorialType': kind, **fields} | ({'extraContent': says} if says else {})


def sheet(name, says=''):
    return row('open_main_sheet_hard_tut', says, targetId=SHEETS[f'sheet_{name}'])


def tab(name, inside):
    return row('open_other_sheet_hard_tut', targetId=SHEETS[f'sheet_{name}'], requireId=SHEETS[f'sheet_{inside}'])


# Conditions, then the steps. After a restart of the game, an unfinished step begins again.
LESSONS = {
    'stat_upgrade_tutorial': ([],),
    'skill_upgrade_tutorial': (
        [seen('uprgade_stat'),
         {'tutorialUnlockType': 'enough_money', 'targetId': MONEY['death_coin'], 'targetValue': 20}],
        [sheet('skill'), row('upgrade_skill', 'tutorial_skill')],
        [row('open_main_sheet', targetId=SHEETS['sheet_campaign'], requireId=0), row('play_campaign')]),
    'hero_tutorial': (
        [seen('hero')],
        [sheet('campaign'), row('open_wave_reward'), row('close_reward')],
        [sheet('change_hero'), row('open_hero_enhance'), row('enhance_hero')]),
    'x2_speed_tutorial': (
        [seen('x2_speed')],
        [row('open_screen_campaign'), row('click_x2_speed', 'tutorial_speed'),
         row('active_x2_speed', 'tutorial_speed_free')]),
    'gear_tutorial': (
        [seen('shop')],
        [sheet('shop', 'tutorial_shop'), tab('shop_chest', inside='shop'), row('open_chest_sliver')],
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
        [sheet('campaign'), row('open_dungeon'), row('click_dungeon', targetId=DUNGEONS['death_coin_dungeon'])]),
    'quest': (
        [seen('quest')],
        [sheet('campaign'), row('click_quest')]),
    'relic_tutorial': (
        [seen('relic')],
        [sheet('equipment', 'tutorial_relics'), row('open_relic'), row('find_relic'), row('relic_owned'), row('relic_equip'),
         row('relic_equip_click')]),
    'pet_tutorial': (
        [seen('pet')],
        [sheet('equipment', 'tutorial_pets'), row('open_pet_summon'), row('click_summon_pet')]),
    'trait_tutorial': (
        [seen('trait')],
        [sheet('skill', 'tutorial_traits'), tab('trait', inside='skill'), row('change_trait'), row('show_info_trait'),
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
