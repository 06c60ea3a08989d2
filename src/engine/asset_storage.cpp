#include "engine/asset_storage.h"

#include <filesystem>

#include "base/game.h"
#include "base/log.h"
#include "engine/folders.h"

void AssetStorage::ChooseDensity(float pixelsPerUnit) {
    if (_index) throw std::logic_error("the pictures are loaded already");
    constexpr float softened = 0.55f;  // up to this density the half size looks as good, at half the memory
    _isHalf = pixelsPerUnit <= softened;
}

AtlasIndex& AssetStorage::Index() {
    if (!_index) {
        auto index = std::make_unique<AtlasIndex>();
        index->Load(Single<Folders>().content + "/atlas", _isHalf ? "half" : "full", _isHalf ? 2 : 1);
        _index = std::move(index);
    }
    return *_index;
}

const Sprite* AssetStorage::FindSprite(std::string_view path) {
    if (path.empty()) return nullptr;
    size_t slash = path.find('/');
    const Atlas* atlas = FindAtlas(path.substr(0, slash));
    const Sprite* sprite = atlas && slash != path.npos ? atlas->Find(path.substr(slash + 1)) : nullptr;
    if (!sprite && !_missing.contains(path)) {
        _missing.emplace(path);
        LogHelper::LogErrorFormat("There is no picture {}", path);
    }
    return sprite;
}

void AssetStorage::ReadAhead(std::string_view family) {
    std::string start = fmt::format("/{}_{}_", family, _isHalf ? "half" : "full");
    for (size_t number = 0; number < Pages().size(); ++number) {
        if (Pages()[number].file.find(start) != std::string::npos) _ahead.push_back(static_cast<int>(number));
    }
}

int AssetStorage::TakeDrawnPage(int width, int height) {
    auto fits = [&](int page) { return Pages()[page].width == width && Pages()[page].height == height; };
    auto returned = std::ranges::find_if(_returnedPages, fits);
    if (returned == _returnedPages.end()) return Index().AddPage({"", width, height});
    int page = *returned;
    _returnedPages.erase(returned);
    return page;
}

const std::string& AssetStorage::FindSound(const std::string& name) {
    auto [known, isNew] = _sounds.try_emplace(name);
    if (isNew) {
        std::string path = fmt::format("{}/sound/{}.ogg", Single<Folders>().content, name);
        if (std::filesystem::exists(path)) {
            known->second = path;
        } else {
            LogHelper::LogErrorFormat("There is no sound {}", name);
        }
    }
    return known->second;
}
