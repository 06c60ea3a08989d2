#include "core/assets/load_sprite_service.h"

#include "base/game.h"
#include "engine/asset_storage.h"

const Atlas& LoadSpriteService::LoadSpriteAtlas(std::string_view key) {
    const Atlas* atlas = Single<AssetStorage>().FindAtlas(key);
    if (!atlas) throw std::runtime_error(fmt::format("There is no atlas {}", key));
    return *atlas;
}

const Sprite* LoadSpriteService::LoadSprite(std::string_view name, std::string_view atlasKey) {
    const Sprite* sprite = LoadSpriteAtlas(atlasKey).Find(name);
    if (sprite) return sprite;
    return Single<AssetStorage>().FindSprite(fmt::format("{}/{}", atlasKey, name));  // logs the error once
}

const Sprite* LoadSpriteService::LoadResourceIcon(ResourceType type, int id) {
    switch (type) {
        case ResourceType::money: return LoadMoneySprite(static_cast<MoneyType>(id));
        case ResourceType::remove_ad: return LoadRemoveAdIcon();
        case ResourceType::hero: return LoadHeroIcon(id);
        case ResourceType::weapon: return LoadIconWeaponInfo(id, 1);
        case ResourceType::blue_print_random: return LoadMoneySprite(MoneyType::blueprint_random);
        case ResourceType::x2_speed: return LoadIconSpeed(static_cast<TypeSpeed>(id));
        case ResourceType::lucky_gem_bag:
        case ResourceType::daily_quest_score: return LoadCurrencySprite(ToText(type));
        case ResourceType::carnival_activity_point: return LoadIconCarnivalActivityPoint();
        default: return nullptr;
    }
}

const Sprite* LoadSpriteService::LoadFeatureSprite(FeatureType feature) {
    switch (feature) {
        case FeatureType::uprgade_stat: return LoadSprite(IconName::ICON_SKILL, ICON_LOBBY_ATLAS);
        case FeatureType::dungeon_coin: return LoadSprite(IconName::ICON_DUNGEON, ICON_LOBBY_ATLAS);
        default: return In(ICON_LOBBY_ATLAS, "icon_{}", feature);
    }
}
