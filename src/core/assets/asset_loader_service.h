#pragma once
#include "base/task.h"
#include "engine/asset_storage.h"
#include "engine/skeleton_view.h"
#include "engine/tables.h"
#include "engine/template.h"
#include "words/enemy_preview.h"

enum class AssetLoadStatus { None, Success, Failed };

// The result of loading an asset: a picture, an atlas, a template or a table. Assets stay in memory until the
// game ends.
template <class T>
struct AssetLoadHandle {
    uint32_t handleId = 0;
    AssetLoadStatus status = AssetLoadStatus::None;
    std::exception_ptr error;
    const T* result = nullptr;
};

// Finds the assets of the game by their keys. All are available at once, so the tasks end at once, too. For a
// missing asset a task throws; the other functions write to the log and return null.
class AssetLoaderService {
public:
    template <class T>
    static const T* Load(const std::string& key) {
        AssetLoadHandle<T> handle = Start<T>(key);
        if (handle.error) LogHelper::LogException(handle.error);
        return handle.result;
    }
    template <class T>
    static Task<AssetLoadHandle<T>> LoadAsync(std::string key) {
        AssetLoadHandle<T> handle = Start<T>(key);
        if (handle.error) std::rethrow_exception(handle.error);
        co_return handle;
    }

    // Tables are found by their type.
    template <class T>
    static const T* LoadCsv() {
        return Load<T>(std::string(T::Key));
    }
    template <class T>
    static Task<const T*> LoadCsvAsync() {
        return Result<T>(std::string(T::Key));
    }

    static Task<const TemplateNode*> LoadObject(std::string key) {
        return Result<TemplateNode>(std::move(key));
    }
    static Task<std::string> LoadSound(std::string key);  // returns its file
    static Task<const Atlas*> LoadSpriteAtlas(std::string key) { return Result<Atlas>(std::move(key)); }
    static Task<const Sprite*> LoadSprite(std::string key) { return Result<Sprite>(std::move(key)); }
    // Returns null if the atlas does not have the picture.
    static Task<const Sprite*> LoadSprite(std::string atlasKey, std::string name);

    // Does nothing, because assets are shared and stay in memory.
    static void Release(uint32_t handleId) {}

    static void LoadSkeletonDataAssetHero(int heroId, SkeletonView& graphic);
    static void LoadSkeletonDataAssetPet(int petId, SkeletonView& graphic);
    // Returns the scale at which a window shows the enemy.
    static float LoadSkeletonDataAssetEnemy(const EnemyPreview& preview, SkeletonView& graphic);

private:
    struct Loads {
        uint32_t lastId = 0;
    };

    template <class T>
    static AssetLoadHandle<T> Start(const std::string& key) {
        AssetLoadHandle<T> handle{.handleId = ++Single<Loads>().lastId};
        try {
            handle.result = Find<T>(key);
            if (!handle.result) throw std::runtime_error(fmt::format("There is no asset {}", key));
            handle.status = AssetLoadStatus::Success;
        } catch (const std::exception&) {
            handle.status = AssetLoadStatus::Failed;
            handle.error = std::current_exception();
        }
        return handle;
    }
    template <class T>
    static Task<const T*> Result(std::string key) {
        AssetLoadHandle<T> handle = co_await LoadAsync<T>(std::move(key));
        co_return handle.result;
    }

    template <class T>
    static const T* Find(const std::string& key) {
        if constexpr (std::same_as<T, TemplateNode>) {
            return Single<Templates>().Find(key);
        } else if constexpr (std::same_as<T, Atlas>) {
            return Single<AssetStorage>().FindAtlas(key);
        } else if constexpr (std::same_as<T, Sprite>) {
            return FindSprite(key);
        } else {
            return &Single<Tables>().Load<T>();
        }
    }
    static const Sprite* FindSprite(std::string_view path);
};
