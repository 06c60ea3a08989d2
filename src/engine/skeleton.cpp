#include "engine/skeleton.h"

#include <filesystem>

#include "base/game.h"
#include "base/log.h"
#include "base/record.h"
#include "engine/asset_storage.h"
#include "engine/folders.h"

namespace {

// Copies `changes` into `base`. Maps are merged down to `depth` levels, and replaced below that.
void Merge(ValueMap& base, const ValueMap& changes, int depth) {
    for (const auto& [name, change] : changes) {
        Value* known = base.Find(name);
        ValueMap* fields = known && depth > 0 ? known->As<ValueMap>() : nullptr;
        if (fields && change.As<ValueMap>()) {
            // A changed animation replaces the old one; bones and slots take over single fields.
            Merge(*fields, *change.As<ValueMap>(), name == "animations" ? 0 : depth - 1);
        } else {
            base.Set(name, change);
        }
    }
}

// Prepares a skeleton for drawing: names become indices, and pictures are looked up. Throws RecordError for
// mistakes in the file.
class Finisher {
public:
    explicit Finisher(Skeleton& skeleton) : _skeleton(skeleton) {}

    void Finish() {
        for (auto& [name, bone] : _skeleton.bones) {
            if (bone.parent.empty()) continue;
            bone.parentIndex = IndexOf(_skeleton.bones, bone.parent);
            if (bone.parentIndex >= IndexOf(_skeleton.bones, name))
                throw RecordError(name + " stands before its parent");
        }
        for (auto& [name, slot] : _skeleton.slots) {
            slot.boneIndex = IndexOf(_skeleton.bones, slot.bone);
            slot.place = Placement::From(slot.pose.position, slot.pose.rotation, slot.pose.scale);
            slot.sprite = _skeleton.FindPicture(slot.picture);
        }
        for (auto& [name, animation] : _skeleton.animations) {
            animation.name = name;
            FinishAnimation(animation);
        }
        for (const auto& [name, skin] : _skeleton.skins) {
            for (const auto& [slot, picture] : skin) IndexOf(_skeleton.slots, slot);
        }
    }

private:
    template <class T>
    static int IndexOf(const OrderedMap<std::string, T>& map, const std::string& name) {
        auto found = std::ranges::find(map, name, &std::pair<std::string, T>::first);
        if (found == map.end()) throw RecordError(fmt::format("there is no \"{}\"", name));
        return static_cast<int>(found - map.begin());
    }

    void FinishAnimation(Skeleton::Animation& animation) {
        auto lasts = [&](float time) { animation.seconds = std::max(animation.seconds, time); };
        auto check = [&](const Skeleton::Keys& keys) {
            if (keys.empty()) return;
            if (!std::ranges::is_sorted(keys, {}, &Skeleton::Key::time))
                throw RecordError(animation.name + " runs backwards");
            lasts(keys.back().time);
        };
        for (auto& [name, motion] : animation.bones) {
            motion.index = IndexOf(_skeleton.bones, name);
            if (_skeleton.facesLeft) Mirror(motion);
            check(motion.position);
            check(motion.rotation);
            check(motion.scale);
        }
        for (auto& [name, motion] : animation.slots) {
            motion.index = IndexOf(_skeleton.slots, name);
            check(motion.alpha);
            for (const auto& [picture, time] : motion.picture) {
                motion.sprites.emplace_back(time, _skeleton.FindPicture(picture));
                lasts(time);
            }
        }
        for (const auto& [name, time] : animation.events) lasts(time);
    }

    static void Mirror(Skeleton::BoneMotion& motion) {
        for (Skeleton::Key& key : motion.position) key.value.x = -key.value.x;
        for (Skeleton::Key& key : motion.rotation) key.value.x = -key.value.x;
    }

    Skeleton& _skeleton;
};

}

const Sprite* Skeleton::FindPicture(std::string_view picture) const {
    if (picture.empty()) return nullptr;
    std::string path(picture);
    for (const auto& [word, text] : words) {
        std::string mark = fmt::format("{{{}}}", word);
        if (size_t place = path.find(mark); place != path.npos) path.replace(place, mark.size(), text);
    }
    return Single<AssetStorage>().FindSprite(path);
}

bool FromValue(const Value& value, Skeleton::Key& key) {
    const ValueList* list = value.As<ValueList>();
    if (!list) return false;
    std::array<float*, 3> numbers{&key.time, &key.value.x, &key.value.y};
    size_t count = 0;
    for (const Value& item : *list) {
        if (const std::string* name = item.As<std::string>()) {
            std::optional<Ease> ease = ParseEnum<Ease>(*name);
            if (!ease || &item != &list->back()) return false;
            key.ease = *ease;
            continue;
        }
        if (count == numbers.size() || !item.ToNumber(*numbers[count++])) return false;
    }
    return count >= 2;
}

Value ToValue(const Skeleton::Key& key) {
    return ValueList{double{key.time}, double{key.value.x}, double{key.value.y}, ToText(key.ease)};
}

Vector2 ValueAt(const Skeleton::Keys& keys, float time) {
    auto next = std::ranges::upper_bound(keys, time, {}, &Skeleton::Key::time);
    if (next == keys.begin()) return next->value;
    const Skeleton::Key& last = *std::prev(next);
    if (next == keys.end()) return last.value;
    return Lerp(last.value, next->value,
                ApplyEase(next->ease, (time - last.time) / (next->time - last.time)));
}

void Skeletons::Load(std::string_view json, const std::string& file) {
    Value content;
    try {
        content = ParseJson(json);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}: {}", file, error.what()));
    }
    ValueMap* skeletons = content.As<ValueMap>();
    if (!skeletons) throw std::runtime_error(file + ": expected a map of skeletons");
    for (auto& [key, value] : *skeletons) {
        ValueMap* fields = value.As<ValueMap>();
        if (!fields) throw std::runtime_error(fmt::format("{}, {}: expected a map", file, key));
        if (!_raw.emplace(key, std::move(*fields)).second)
            throw std::runtime_error(fmt::format("{}: {} exists twice", file, key));
    }
}

void Skeletons::LoadFolder() {
    if (std::exchange(_isFolderLoaded, true)) return;
    for (const auto& entry : std::filesystem::directory_iterator(Single<Folders>().assets + "/skeletons")) {
        Load(ReadFile(entry.path()), entry.path().filename());
    }
}

ValueMap Skeletons::Merged(const std::string& key, int depth) const {
    auto raw = _raw.find(key);
    if (raw == _raw.end()) throw std::runtime_error(fmt::format("There is no skeleton {}", key));
    const Value* extends = raw->second.Find("extends");
    if (!extends) return raw->second;
    const std::string* base = extends->As<std::string>();
    constexpr int deepest = 10;
    if (!base || depth > deepest) throw std::runtime_error(key + " extends no other skeleton");
    ValueMap merged = Merged(*base, depth + 1);
    Merge(merged, raw->second, 2);
    merged.Remove("extends");
    return merged;
}

const Skeleton& Skeletons::Get(const std::string& key) {
    LoadFolder();
    auto ready = _ready.find(key);
    if (ready == _ready.end() || !ready->second) {
        auto skeleton = std::make_unique<Skeleton>();
        ValueMap merged = Merged(key, 0);
        try {
            RecordReader(RecordForm::Table).Read(merged, *skeleton);
            Finisher(*skeleton).Finish();
        } catch (const RecordError& error) {
            throw std::runtime_error(fmt::format("Skeleton {}: {}", key, error.what()));
        }
        ready = _ready.insert_or_assign(key, std::move(skeleton)).first;
    }
    return *ready->second;
}

const Skeleton* Skeletons::Find(std::string_view key) {
    if (auto ready = _ready.find(key); ready != _ready.end()) return ready->second.get();
    std::string name(key);
    if (!Guarded([&] { Get(name); })) _ready[name] = nullptr;
    return _ready[name].get();
}

void Skeletons::LogOnce(std::string problem) {
    auto [known, isNew] = _logged.insert(std::move(problem));
    if (isNew) LogHelper::LogError(*known);
}

std::vector<std::string> Skeletons::Keys() {
    LoadFolder();
    std::vector<std::string> keys;
    for (const auto& [key, fields] : _raw) keys.push_back(key);
    return keys;
}
