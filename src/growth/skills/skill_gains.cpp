#include "growth/skills/skill_gains.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/text/stat_utils.h"
#include "economy/energy/energy_service.h"
#include "growth/power/player_stat_service.h"
#include "growth/skills/skill_service.h"
#include "windows/service/ui_service.h"

namespace {

// Returns the colour of the rank's name on a violet ground, like the frames of the rarities. The first and
// the last rank have their own colour. The others share one in groups of three.
Color LetterColor(PlayerRank rank) {
    constexpr std::array colors{"#FFFFFF", "#B5EE7B", "#B4FFF0", "#DBBAFF",
                                "#FFB6F3", "#FFD08A", "#FFB09A", "#FFEB8A"};
    return *Color::Parse(colors.at(static_cast<size_t>(ToNumber(rank) + 2) / 3));
}

}

void RankUI::FillData(PlayerRank rank) {
    icon->sprite = LoadSpriteService::LoadRankSprite(rank);
    nameTxt->SetText(EnumUtils::GetPlayerRankTextByRank(rank));
    nameTxt->color = LetterColor(rank);
}

void WeaponGainUI::Created() {
    infoBtn->onClick.Listen(*this, [this] {
        constexpr int level = 2;
        UIService::OpenModalAsync(ModalType::modal_info_item, Args(_weaponId, level, level),
                                  {.modalLayer = UiConstant::ModalPreview})
            .Forget();
    });
}

void WeaponGainUI::FillData(int weaponId) {
    _weaponId = weaponId;
    icon->sprite =
        LoadSpriteService::LoadSprite(std::to_string(weaponId), PathConstants::SKILL_REWARD_SPRITE_ATLAS);
    nameTxt->SetText(Localized(PathService::Fill(PathConstants::NAME_WEAPON, weaponId)));
}

void SkillGainUI::FillData(StatType skill) {
    for (auto& icon : icons) icon->sprite = LoadSpriteService::LoadSkillDetailIcon(skill);
    nameTxt->SetText(Localized(ToText(skill)));
    float after = PlayerService::PlayerStatService().GetPlayerStat(skill);
    float before = after - PlayerService::SkillService().GetStatUpPerLevel(skill);
    beforeTxt->SetText(StatUtils::GetValueText(skill, before));
    afterTxt->SetText(StatUtils::GetValueText(skill, after));
}

void RankEnergyUI::FillData(PlayerRank before, PlayerRank after) {
    const EnergyService& energy = PlayerService::EnergyService();
    const EnergyConfigByRank& old = energy.GetEnergyConfigByRank(before);
    const EnergyConfigByRank& now = energy.GetEnergyConfigByRank(after);
    bool isFaster = now.refillSpeed < old.refillSpeed;
    auto tell = [isFaster](const EnergyConfigByRank& rank) {
        return isFaster ? fmt::format("1/{} {}", rank.refillSpeed, Localized(LocalizeConstant::MINUTES))
                        : std::to_string(rank.energyMax);
    };
    icon->sprite =
        LoadSpriteService::LoadSprite(isFaster ? "energy_refill" : "energy_max", PathConstants::SKILL_ATLAS);
    if (titleTxt) titleTxt->SetText(Localized(isFaster ? "refill" : "max_energy"));
    if (beforeTxt) beforeTxt->SetText(tell(old));
    afterTxt->SetText(tell(now));
}
