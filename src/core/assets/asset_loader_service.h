#pragma once
#include "base/task.h"
#include "engine/asset_storage.h"
#include "engine/skeleton_view.h"
#include "engine/tables.h"
#include "engine/template.h"
#include "words/enemy_preview.h"

enum class AssetLoadStatus { None, Success, Failed };

// One load of an asset: a picture, an atlas, a template or a table. Assets stay as long as the game.
template <class T>
struct AssetLoadHandle {
    uint32_t handleId = 0;
    AssetLoadStatus status = AssetLoadStatus::None;
    std::exception_ptr error;
    const T* result = nullptr;
};

// Finds what ships with the game by its key. Everything is there at once, so the awaitable forms end at once
// too; they throw for an asset that is missing, while the others give null and a line in the log.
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
    static Task<std::string> LoadSound(std::string key);  // its file
    static Task<const Atlas*> LoadSpriteAtlas(std::string key) { return Result<Atlas>(std::move(key)); }
    static Task<const Sprite*> LoadSprite(std::string key) { return Result<Sprite>(std::move(key)); }
    // Null for a picture that the atlas does not hold.
    static Task<const Sprite*> LoadSprite(std::string atlasKey, std::string name);

    // Assets are shared and stay, so there is nothing to give back.
    static void Release(uint32_t handleId) {}

    static void LoadSkeletonDataAssetHero(int heroId, SkeletonView& graphic);
    static void LoadSkeletonDataAssetPet(int petId, SkeletonView& graphic);
    // Gives the scale at which a window shows the enemy.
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
