#include "growth/skills/skill_windows.h"

#include "base/messenger.h"
#include "core/assets/asset_loader_service.h"
#include "core/sound/audio_utils.h"
#include "growth/heroes/hero_service.h"
#include "growth/skills/skill_messages.h"

Task<> ModalMilestoneReachUI::Initialize(const Args& args) {
    auto [skillId] = args.Read<StatType>();
    skill->FillData(skillId);
    AudioUtils::PlayUISound(AudioClipName::show_rewards).Forget();
    co_return;
}

void ModalMilestoneReachUI::DidPopExit(const Args&) { WorldMessenger::Pub(MilestoneReachCloseMessage()); }

Task<> ModalRankUpUI::Initialize(const Args& args) {
    auto [before, now, weaponId, skillId] = args.Read<PlayerRank, PlayerRank, int, StatType>();
    oldRank->FillData(before);
    newRank->FillData(now);
    energy->FillData(before, now);
    bool isWeapon = weaponId > 0;
    skill->GetObject().SetActive(!isWeapon);
    weapon->GetObject().SetActive(isWeapon);
    if (isWeapon) {
        weapon->FillData(weaponId);
    } else {
        skill->FillData(skillId);
    }
    int heroId = PlayerService::HeroService().GetHeroEquipped();
    AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *hero);
    constexpr int smallHero = 106;
    if (heroId == smallHero) hero->GetObject().SetScale(hero->GetObject().Scale() * 1.2f);
    AudioUtils::PlayUISound(AudioClipName::show_rewards).Forget();
    co_return;
}

void ModalRankUpUI::DidPopExit(const Args&) { WorldMessenger::Pub(RankUpCloseMessage()); }
