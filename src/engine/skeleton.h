#pragma once
#include "base/ordered_map.h"
#include "engine/atlas.h"
#include "engine/tween.h"

// Where a bone lies relative to its parent.
struct BonePose {
    Vector2 position;
    float rotation = 0;
    Vector2 scale{1, 1};
};

// A figure made of pictures that hang on bones, and its animations. All objects that show it share it.
//
//   "rat": {
//       "extends": "crawler",                          takes over everything that is not written here
//       "words": { "id": "1" },                        replaces {id} in the names of pictures
//       "bones": { "body": { "parent": "root", "position": [0, 20] } },       parents first
//       "slots": { "body": { "bone": "body", "picture": "actors/enemy_{id}_body" } },  back to front
//       "animations": { "idle": {                      movements, added to the pose above
//           "bones": { "body": { "rotation": [[0, 0], [0.5, 6], [1, 0, "in_quad"]] } },
//           "events": { "attackEvent": 0.5 } } },
//       "skins": { "gold": { "body": "actors/gold_rat" } }
//   }
struct Skeleton {
    // Written as [seconds, value] or [seconds, x, y]; an ease for the way to this value may follow.
    struct Key {
        float time = 0;
        Vector2 value;
        Ease ease = Ease::in_out_sine;
    };
    using Keys = std::vector<Key>;

    struct Bone {
        std::string parent;
        BonePose pose;
        int parentIndex = -1;
        template <class F>
        void Fields(F& f) {
            f(parent, "parent");
            f(pose.position, "position");
            f(pose.rotation, "rotation");
            f(pose.scale, "scale");
        }
    };

    struct Slot {
        std::string bone;
        std::string picture;
        BonePose pose;
        Vector2 pivot{0.5f, 0.5f};  // the point of the picture that lies on the bone: {0.5, 0} is its foot
        Color color;
        bool apart = false;  // its outline also covers the slots behind it, instead of joining theirs
        int boneIndex = -1;
        Placement place;
        const Sprite* sprite = nullptr;
        template <class F>
        void Fields(F& f) {
            f(bone, "bone");
            f(picture, "picture");
            f(pose.position, "position");
            f(pose.rotation, "rotation");
            f(pose.scale, "scale");
            f(pivot, "pivot");
            f(color, "color");
            f(apart, "apart");
        }
    };

    struct BoneMotion {
        Keys position, rotation, scale;
        int index = -1;
        FIELDS(position, rotation, scale)
    };
    struct SlotMotion {
        Keys alpha;
        OrderedMap<std::string, float> picture;  // each with the time from which it shows, in order
        std::vector<std::pair<float, const Sprite*>> sprites;
        int index = -1;
        FIELDS(alpha, picture)
    };

    struct Animation {
        std::string name;
        OrderedMap<std::string, BoneMotion> bones;
        OrderedMap<std::string, SlotMotion> slots;
        OrderedMap<std::string, float> events;
        float seconds = 0;      // at least up to the last key
        bool anywhere = false;  // each figure starts at another point: a crowd is not in step
        FIELDS(bones, slots, events, seconds, anywhere)
    };

    OrderedMap<std::string, std::string> words;
    bool facesLeft = false;  // mirrors the animations, which are written for figures that face right
    OrderedMap<std::string, Bone> bones;
    OrderedMap<std::string, Slot> slots;
    OrderedMap<std::string, Animation> animations;
    OrderedMap<std::string, OrderedMap<std::string, std::string>> skins;
    FIELDS(words, facesLeft, bones, slots, animations, skins)

    const Sprite* FindPicture(std::string_view picture) const;
};
bool FromValue(const Value& value, Skeleton::Key& key);
Value ToValue(const Skeleton::Key& key);
// The value at a time; the keys are not empty.
Vector2 ValueAt(const Skeleton::Keys& keys, float time);

// All skeletons of the game by key. Their files are read when the first one is needed.
class Skeletons {
public:
    // Returns null and logs one line if the skeleton is missing or damaged.
    const Skeleton* Find(std::string_view key);

    // Adds the skeletons of one text; `file` names it in errors. Throws std::runtime_error.
    void Load(std::string_view json, const std::string& file);
    std::vector<std::string> Keys();
    // Like Find, but throws std::runtime_error.
    const Skeleton& Get(const std::string& key);
    void LogOnce(std::string problem);

private:
    void LoadFolder();
    ValueMap Merged(const std::string& key, int depth) const;

    bool _isFolderLoaded = false;
    std::map<std::string, ValueMap, std::less<>> _raw;
    std::map<std::string, std::unique_ptr<Skeleton>, std::less<>> _ready;  // null for a damaged one
    std::set<std::string> _logged;
};
