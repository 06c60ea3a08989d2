#pragma once
#include "base/enum_text.h"
#include "base/task.h"

// The names are those of the sound files.
#define AUDIO_CLIP_NAMES(X) \
    X(none, -1) \
    X(pickup_gold, 0) \
    X(button_click, 1) \
    X(bgm, 2) \
    X(bgm_combat, 3) \
    X(chest_open, 4) \
    X(enemy_hit, 5) \
    X(hero_attack, 6) \
    X(hero_hit, 7) \
    X(receive_reward, 8) \
    X(put_item, 9) \
    X(chest_open_campaign, 10) \
    X(merge_item, 11) \
    X(enemy_grunt_1, 12) \
    X(enemy_grunt_2, 13) \
    X(enemy_grunt_3, 14) \
    X(boss_appear, 15) \
    X(boss_bgm, 16) \
    X(popup_lose, 17) \
    X(popup_win, 18) \
    X(battle_button, 19) \
    X(arrow_hit, 20) \
    X(armor_hit, 21) \
    X(big_hit, 22) \
    X(blade_hit, 23) \
    X(coin_hit, 24) \
    X(gun_hit, 25) \
    X(heal_hit, 26) \
    X(dagger_throw, 27) \
    X(show_rewards, 28) \
    X(hammer_merge_item, 29) \
    X(enemy_die, 30) \
    X(hero_die, 31) \
    X(magic_hit, 32) \
    X(power_up, 33) \
    X(refuse, 34) \
    X(egg_shake, 35) \
    X(pet_hatch, 36) \
    X(floor_win, 37) \
    X(pick_hit, 38) \
    X(ice_crack, 39) \
    X(bomb_fuse, 40) \
    X(bomb_blast, 41) \
    X(chest_shake, 42) \
    X(cart_start, 43) \
    X(cart_throw, 44) \
    X(hint, 45) \
    X(revive_bgm, 46)
DEFINE_ENUM(AudioClipName, AUDIO_CLIP_NAMES)

// Plays sounds by their names; `none` plays nothing. For a missing sound the task throws. The volumes are the
// player's settings.
class AudioUtils {
public:
    static Task<> PlayMusic(AudioClipName name, bool loop);
    static Task<> PlaySound(AudioClipName name);
    static Task<> PlayUISound(AudioClipName name);

    // The music that was last started.
    static AudioClipName& CurrentBgMusic() { return Single<State>().currentBgMusic; }

private:
    struct State {
        AudioClipName currentBgMusic = AudioClipName::none;
    };
};
