#include "growth/collection/modal_info_item.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "growth/collection/collection_service.h"

namespace {

std::string LocalizedName(auto value, const char* ending = "") {
    return Localized(PathService::LowerName(value) + ending);
}

Color ColorOfRarity(RarityEnum rarity) {
    switch (rarity) {
        case RarityEnum::RARE: return *Color::Parse("#4D6988");
        case RarityEnum::EPIC: return *Color::Parse("#C75252");
        default: return *Color::Parse("#7D7D7D");
    }
}

struct ValueLook {
    Color color;
    const Sprite* holder;
};
ValueLook LookOf(WeaponEffectType type) {
    switch (type) {
        case WeaponEffectType::COIN:
            return {*Color::Parse("#B9A445"), LoadSpriteService::LoadWeaponInfoTagYellow()};
        case WeaponEffectType::SHIELD:
            return {*Color::Parse("#A883BE"), LoadSpriteService::LoadWeaponInfoTagPurple()};
        default: return {*Color::Parse("#A1C986"), LoadSpriteService::LoadWeaponInfoTagGreen()};
    }
}

std::string ShownValue(const WeaponEffectConfig& effect) {
    const auto& percents = WeaponService::valueStatsByPercent;
    bool isPercent = std::ranges::find(percents, effect.weaponEffectType) != percents.end();
    return isPercent ? fmt::format("{}%", UtilityGame::ToInt(effect.value * 100))
                     : std::to_string(UtilityGame::ToInt(effect.value));
}

}  // namespace

// ---- a level ----

void InfoWeaponUI::Created() {
    for (BaseButtonUI* button : {&*btnInfo, &*btnInfoLock}) {
        button->onClick.Listen(*this, [this] {
            if (_callbackClick) _callbackClick(_id, level);
        });
    }
}

void InfoWeaponUI::FillData(int idWeapon, int currentLevel, int currentLevelShow,
                            std::function<void(int, int)> callbackClick, RarityEnum rarity) {
    _id = idWeapon;
    _callbackClick = std::move(callbackClick);
    iconWeapon->sprite = iconWeaponLock->sprite = LoadSpriteService::LoadIconWeaponInfo(idWeapon, level + 1);
    bgImage->sprite = LoadSpriteService::LoadHolderRarity(rarity);
    lockObj->SetActive(currentLevel < level);
    btnInfoLock->GetObject().SetActive(currentLevelShow >= level);
}

void InfoWeaponUI::SetClicked(int levelClicked) {
    bool isClicked = levelClicked == level;
    GetObject().SetScale(isClicked ? scaleClick : scaleNormal);
    btnInfo->SetInteractable(!isClicked && !lockObj->IsActive(), false);  // locked levels are covered
    highlightObj->SetActive(isClicked);
}

void TagInfoWeapon::FillData(RarityEnum rarity, WeaponEffectType type) {
    txtInfoTag->SetText(LocalizedName(type, "_tag"));
    weaponEffectIcon->sprite = LoadSpriteService::LoadIconWeaponEffect(type);
    weaponEffectHolder->sprite = LoadSpriteService::LoadWeaponInfoTag(rarity);
}

// ---- the window ----

Task<> ModalInfoItem::Initialize(const Args& args) {
    auto [id, level, levelShow] = args.empty() ? std::tuple(0, 1, 1) : args.Read<int, int, int>();
    int shownLevel = level < 0 && levelShow >= 0 ? levelShow : level;
    const WeaponConfig& weapon = Single<WeaponService>().GetWeaponConfig(id);
    int highest = std::max(level, PlayerService::CollectionService().GetLevelUnlockItem(id));
    for (auto& cell : _infoWeaponsUI) {
        auto onClick = [this](int idWeapon, int clicked) { ReloadInfoItem(idWeapon, clicked); };
        cell->FillData(weapon.id, highest, levelShow, onClick, weapon.weaponRarity);
    }
    ShowNames(weapon);
    ShowTags(weapon, Single<WeaponService>().GetWeaponLevelConfig(weapon.id, shownLevel));
    ReloadInfoItem(weapon.id, shownLevel);
    co_return;
}

void ModalInfoItem::ShowNames(const WeaponConfig& weapon) {
    txtnameWeapon->SetText(Localized(fmt::format("name_weapon_{}", weapon.id)));
    txtRarityItem->SetText(LocalizedName(weapon.weaponRarity));
    txtTargetEnemy->SetText(LocalizedName(weapon.targetType, "_target_weapon"));
    title->sprite = LoadSpriteService::LoadWeaponInfoTitle(weapon.weaponRarity);
    txtRarityItem->color = ColorOfRarity(weapon.weaponRarity);
    txtRarityItem->inkColor = INK.WithAlpha(0);
    for (auto& decor : decorRarity) decor->color = ColorOfRarity(weapon.weaponRarity);
}

// Leaves out the tag for damage if the weapon has other effects, too.
void ModalInfoItem::ShowTags(const WeaponConfig& weapon, const WeaponLevelConfig& config) {
    for (const WeaponEffectConfig& effect : config.weaponEffectConfigs) {
        bool isOneOfSeveral = config.weaponEffectConfigs.size() > 1;
        if (effect.weaponEffectType == WeaponEffectType::ATTACK && isOneOfSeveral) continue;
        TagInfoWeapon& tag = _tags.Lend(*tagInfoWeapon, *tagHolder);
        tag.FillData(weapon.weaponRarity, effect.weaponEffectType);
        tag.GetObject().SetActive(true);
    }
}

void ModalInfoItem::ReloadInfoItem(int idWeapon, int level) {
    weaponLevelTxt->SetText(Localized("level_x", level + 1));
    for (auto& cell : _infoWeaponsUI) cell->SetClicked(level);
    const WeaponLevelConfig& config = Single<WeaponService>().GetWeaponLevelConfig(idWeapon, level);
    txtCooldown->SetText(fmt::format("{}s", config.coolDown));
    ShowMainValue(Single<WeaponService>().GetWeaponConfig(idWeapon), config);
}

void ModalInfoItem::ShowMainValue(const WeaponConfig& weapon, const WeaponLevelConfig& config) {
    if (weapon.weaponType == WeaponType::ATTACK || config.weaponEffectConfigs.empty()) {
        txtContentValue->SetText(LocalizedName(WeaponType::ATTACK));
        txtValue->SetText(std::to_string(UtilityGame::ToInt(config.GetValue(WeaponEffectType::ATTACK))));
        return;
    }
    const WeaponEffectConfig& effect = config.weaponEffectConfigs.front();
    txtContentValue->SetText(LocalizedName(effect.weaponEffectType));
    txtValue->SetText(ShownValue(effect));
    auto [color, holder] = LookOf(effect.weaponEffectType);
    txtContentValue->color = txtContentCooldown->color = cdIcon->color = color;
    valueHolderImg->sprite = cdHolderImg->sprite = holder;
    valueIcon->sprite = LoadSpriteService::LoadValueIcon(effect.weaponEffectType);
}
