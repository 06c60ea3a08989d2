#include "core/assets/asset_loader_service.h"

Task<std::string> AssetLoaderService::LoadSound(std::string key) {
    std::string file = Single<AssetStorage>().FindSound(key);
    if (file.empty()) throw std::runtime_error(fmt::format("There is no sound {}", key));
    co_return file;
}

Task<const Sprite*> AssetLoaderService::LoadSprite(std::string atlasKey, std::string name) {
    const Atlas* atlas = co_await LoadSpriteAtlas(std::move(atlasKey));
    co_return atlas->Find(name);
}

const Sprite* AssetLoaderService::FindSprite(std::string_view path) {
    size_t slash = path.find('/');
    const Atlas* atlas = Single<AssetStorage>().FindAtlas(path.substr(0, slash));
    return atlas && slash != path.npos ? atlas->Find(path.substr(slash + 1)) : nullptr;
}

void AssetLoaderService::LoadSkeletonDataAssetHero(int heroId, SkeletonView& graphic) {
    graphic.SetData(fmt::format("character_spine_{}_SkeletonData", heroId));
}

void AssetLoaderService::LoadSkeletonDataAssetPet(int petId, SkeletonView& graphic) {
    graphic.SetData(fmt::format("pet_spine_{}_SkeletonData", petId));
}

float AssetLoaderService::LoadSkeletonDataAssetEnemy(const EnemyPreview& preview, SkeletonView& graphic) {
    graphic.SetData(preview.enemySkinData);
    graphic.SetSkin(preview.enemySkinName);
    graphic.Play(SkeletonView::ACTOR_TRACK, preview.animIdle, true);
    return preview.scalePreview;
}
