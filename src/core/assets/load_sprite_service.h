#pragma once
#include "core/assets/path_service.h"
#include "core/text/enum_utils.h"
#include "core/text/utility_game.h"
#include "engine/atlas.h"
#include "words/campaign_types.h"
#include "words/dungeon_types.h"
#include "words/feature_type.h"
#include "words/hero_types.h"
#include "words/relic_types.h"
#include "words/resource_types.h"
#include "words/trait_types.h"

// Finds the pictures of heroes, currencies, rarities and so on. If an atlas does not have a picture, the
// result is null and the log has an error. A missing atlas throws.
class LoadSpriteService : PathConstants {
public:
    static const Atlas& LoadSpriteAtlas(std::string_view key);
    static const Sprite* LoadSprite(std::string_view name, std::string_view atlasKey);

    // Returns the icon of a reward, or null for types whose icon depends on more than an id, like gear.
    static const Sprite* LoadResourceIcon(ResourceType type, int id);
    static const Sprite* LoadResourceSprite(ResourceType type, int id) {
        return type == ResourceType::money ? LoadMoneySprite(static_cast<MoneyType>(id)) : nullptr;
    }
    static const Sprite* LoadFeatureSprite(FeatureType feature);

    static const Sprite* LoadMoneySprite(MoneyType type) { return In(ICON_CURRENCY_SPRITE_ATLAS, type); }
    static const Sprite* LoadCurrencySprite(std::string_view name) {
        return LoadSprite(name, ICON_CURRENCY_SPRITE_ATLAS);
    }
    static const Sprite* LoadRemoveAdIcon() { return In(ICON_CURRENCY_SPRITE_ATLAS, "remove_ad"); }
    static const Sprite* LoadIconSpeed(TypeSpeed speed) { return In(ICON_CURRENCY_SPRITE_ATLAS, speed); }
    static const Sprite* LoadIconCarnivalActivityPoint() {
        return In(ICON_CURRENCY_SPRITE_ATLAS, "carnival_activity_point");
    }
    static const Sprite* LoadRankSprite(PlayerRank rank) { return In(ICON_RANK_SPRITE_ATLAS, rank); }
    static const Sprite* LoadSigBagSprite(int heroId) { return In(SIGBAG_SPRITE_ATLAS, heroId); }
    static const Sprite* LoadHeroIcon(int heroId) { return In(HERO_ICON_SPRITE_ATLAS, heroId); }
    static const Sprite* LoadHeroIconCampaign(int heroId) {
        return In(HERO_ICON_SPRITE_ATLAS, "cp_{}", heroId);
    }
    static const Sprite* LoadHeroRarityIcon(HeroRarity rarity) {
        return In(RARITY_ICON_SPRITE_ATLAS, rarity);
    }
    static const Sprite* LoadTraitRarityIcon(TraitRarity rarity) {
        return In(RARITY_ICON_SPRITE_ATLAS, rarity);
    }
    static const Sprite* LoadTraitSynergyIcon(TraitSynergy synergy) {
        return In(TRAIT_SYNERGY_SPRITE_ATLAS, synergy);
    }
    static const Sprite* LoadTraitSynergyEffectIcon(TraitSynergy synergy) {
        return In(TRAIT_SYNERGY_EFFECT_SPRITE_ATLAS, synergy);
    }
    static const Sprite* LoadRelicIcon(RelicType type, int relicId) {
        return In(RELIC_ICON_SPRITE_ATLAS, "{}_{}", type, relicId);
    }

    static const Sprite* LoadPetIcon(int petId) { return In(PET_ICON_SPRITE_ATLAS, petId); }
    static const Sprite* LoadMiniPetIcon(int petId) { return In(PET_ICON_SPRITE_ATLAS, "mini_{}", petId); }
    static const Sprite* LoadPetTraitStatIcon(std::string_view statKey) {
        return LoadSprite(statKey, ICON_SKILL_DETAIL_SPRITE_ATLAS);
    }
    static const Sprite* LoadPetBgEffect(GearRarity rarity) {
        return In(PET_BG_EFFECT_ATLAS, "pet_detail_glow_{}", rarity);
    }
    static const Sprite* LoadPetBgNameRarity(GearRarity rarity) {
        return In(HOLDER_PET_RARITY_ATLAS, "bg_name_{}", rarity);
    }
    static const Sprite* LoadPetLineDecorRarity(GearRarity rarity) {
        return In(HOLDER_PET_RARITY_ATLAS, "line_{}", rarity);
    }
    static const Sprite* LoadGachaBgRarity(GearRarity rarity) {
        return In(HOLDER_RATE_DETAIL_ATLAS, "bg_{}_rarity", rarity);
    }
    static const Sprite* LoadPetTraitItemRarity(GearRarity rarity) {
        return In(HOLDER_RATE_DETAIL_ATLAS, "pet_build_item_{}", rarity);
    }
    static const Sprite* LoadTitlePopupRarity(GearRarity rarity) {
        return In(HOLDER_TITLE_POPUP_ATLAS, "title_popup_{}", rarity);
    }

    static const Sprite* LoadHolderRarity(ResourceRarity rarity) {
        return In(HOLDER_ATLAS, "holder_{}", rarity);
    }
    static const Sprite* LoadHolderRarity(GearRarity rarity) { return In(HOLDER_ATLAS, "holder_{}", rarity); }
    static const Sprite* LoadHolderRarity(RarityEnum rarity) {
        return In(COLLECTION_SPRITE_ATLAS, "holder_{}", Lower(rarity));
    }
    static const Sprite* LoadTitleRarity(ResourceRarity rarity) {
        return In(HOLDER_ATLAS, "title_{}", rarity);
    }
    static const Sprite* LoadBorderRarity(ResourceRarity rarity) {
        return In(HOLDER_ATLAS, "border_{}", rarity);
    }
    static const Sprite* LoadBorderRarity(GearRarity rarity) { return In(HOLDER_ATLAS, "border_{}", rarity); }
    static const Sprite* LoadHolderLevelRarity(GearRarity rarity) {
        return In(HOLDER_ATLAS, "level_holder_{}", rarity);
    }
    static const Sprite* LoadInfoRarity(GearRarity rarity) { return In(HOLDER_ATLAS, "info_{}", rarity); }
    static const Sprite* LoadItemRateRarity(ResourceRarity rarity) {
        return In(HOLDER_RATE_ATLAS, "square_{}", rarity);
    }

    static const Sprite* LoadBilletIcon(GearRarity rarity, GearType type) {
        return In(PathService::GetBilletIconPath(type), rarity);
    }
    static const Sprite* LoadGearRarityDefaultIcon(GearRarity rarity, GearType type) {
        return In(PathService::GetGearRarityPath(type), rarity);
    }
    static const Sprite* LoadGearStatIcon(StatType stat) { return In(GEAR_STAT_SPRITE_ATLAS, stat); }
    static const Sprite* LoadGearBlueprint(GearType type) { return In(GEAR_BLUEPRINT_ATLAS, type); }

    static const Sprite* LoadStatIconWhite(StatType stat) {
        return In(ICON_STAT_WHITE_ATLAS, "{}_white", stat);
    }
    static const Sprite* LoadSkillDetailIcon(StatType stat) {
        return In(ICON_SKILL_DETAIL_SPRITE_ATLAS, stat);
    }

    static const Sprite* LoadIconWeaponInfo(int weaponId, int level) {
        return In(ICON_WEAPON_SPRITE_ATLAS, "{}_{}", weaponId, level);
    }
    static const Sprite* LoadWeaponRewardIcon(int weaponId) {
        return In(ICON_WEAPON_SPRITE_ATLAS, "{}_1", weaponId);
    }
    static const Sprite* LoadIconWeaponEffect(WeaponEffectType type) {
        return In(ICON_WEAPON_EFFECT_SPRITE_ATLAS, Lower(type));
    }
    static const Sprite* LoadValueIcon(WeaponEffectType type) {
        return In(WEAPON_INFO_OTHER_SPRITE_ATLAS, Lower(type));
    }
    static const Sprite* LoadWeaponInfoTitle(RarityEnum rarity) {
        return In(WEAPON_INFO_RARITY_SPRITE_ATLAS, "{}_title", Lower(rarity));
    }
    static const Sprite* LoadWeaponInfoTag(RarityEnum rarity) {
        return In(WEAPON_INFO_RARITY_SPRITE_ATLAS, "{}_tag", Lower(rarity));
    }
    static const Sprite* LoadWeaponInfoTagYellow() {
        return In(WEAPON_INFO_OTHER_SPRITE_ATLAS, "tag_yellow");
    }
    static const Sprite* LoadWeaponInfoTagPurple() {
        return In(WEAPON_INFO_OTHER_SPRITE_ATLAS, "tag_purple");
    }
    static const Sprite* LoadWeaponInfoTagGreen() { return In(WEAPON_INFO_OTHER_SPRITE_ATLAS, "tag_green"); }

    static const Sprite* LoadDungeonRewardHolder(TypeDungeon dungeon) {
        return In(ICON_DUNGEON_SPRITE_ATLAS, "holder_{}", dungeon);
    }
    static const Sprite* LoadWaveCampaignSprite(WaveType wave) {
        return In(ICON_WAVE_CAMPAIGN_ATLAS, "icon_{}", wave);
    }
    static const Sprite* LoadShopGemIcon(std::string_view name) {
        return LoadSprite(name, SHOP_GEM_SPRITE_ATLAS);
    }
    static const Sprite* LoadShopSpendIcon(std::string_view name) {
        return LoadSprite(name, SHOP_SPEND_SPRITE_ATLAS);
    }
    static const Sprite* LoadChestMine(int sizeX, int sizeY) {
        return In(MINE_SPRITE_ATLAS, "{}_{}", sizeX, sizeY);
    }
    static const Sprite* LoadBgPreviewItem(AnchorPreset anchor) { return In(PREVIEW_ITEM_ATLAS, anchor); }

    static const Sprite* LoadStatIcon(StatType stat, bool isLocked) {
        return LoadSprite(ToText(stat) + (isLocked ? "_black" : ""), ICON_STAT_SPRITE_ATLAS);
    }
    static const Sprite* LoadGearIcon(int gearId, GearRarity rarity, GearType type) {
        std::string atlasKey = PathService::GetGearIconPath(type);
        return gearId > 0 ? In(atlasKey, "{}-{}", gearId, ToNumber(rarity)) : In(atlasKey, "-1");
    }
    // For owned gear and billets, whose records have numbers instead of enums.
    template <class Gear>
        requires requires(const Gear& gear) { gear.GearId; }
    static const Sprite* LoadGearIcon(const Gear& gear) {
        return LoadGearIcon(gear.GearId, static_cast<GearRarity>(gear.GearRarity),
                            static_cast<GearType>(gear.GearType));
    }
    template <class Billet>
        requires requires(const Billet& billet) { billet.BilletRarity; }
    static const Sprite* LoadBilletIcon(const Billet& billet) {
        return LoadBilletIcon(static_cast<GearRarity>(billet.BilletRarity),
                              static_cast<GearType>(billet.GearType));
    }

    static const Sprite* LoadPowerUpIcon(bool isUp) {
        return LoadSprite(isUp ? POWER_UP_ICON : POWER_DOWN_ICON, POWER_SPRITE_ATLAS);
    }
    static const Sprite* LoadPowerArrowIcon(bool isUp) {
        return LoadSprite(isUp ? POWER_UP_ARROW : POWER_DOWN_ARROW, POWER_SPRITE_ATLAS);
    }
    static const Sprite* LoadPowerUpBg(bool isUp) {
        return LoadSprite(isUp ? POWER_UP_BG : POWER_DOWN_BG, POWER_SPRITE_ATLAS);
    }

private:
    // A picture is named by a number, an enum value, or a pattern that contains some of these.
    template <class T>
        requires(!std::convertible_to<T, std::string_view>)
    static const Sprite* In(std::string_view atlasKey, const T& value) {
        return In(atlasKey, "{}", value);
    }
    template <class... Args>
    static const Sprite* In(std::string_view atlasKey, std::string_view name, const Args&... args) {
        return LoadSprite(PathService::Fill(name, Word(args)...), atlasKey);
    }
    template <class T>
    static auto Word(const T& value) {
        if constexpr (ListedEnum<T>) {
            return ToText(value);
        } else {
            return value;
        }
    }
    template <ListedEnum E>
    static std::string Lower(E value) {
        return PathService::LowerName(value);
    }
};
