#pragma once
#include "engine/draw.h"
#include "engine/skeleton.h"
#include "engine/template.h"

class SkeletonView;

// An animation on its track, as its starter sees it. Once it was replaced or cleared it ignores every call.
class AnimationEntry {
public:
    // At its end, and again after each loop; never once it was replaced.
    AnimationEntry& OnComplete(std::function<void()> call);
    explicit operator bool() const;  // false too when there was nothing to play

private:
    friend class SkeletonView;
    Handle<SkeletonView> _view;
    int _track = 0;
    uint32_t _count = 0;
};

// Shows a skeleton and plays its animations, each on a track. What a higher track moves, it takes from the
// lower ones. Pictures, animations and skeletons that do not exist are logged and show nothing.
class SkeletonView : public Drawable {
public:
    static constexpr int TRACKS = 4;
    static constexpr int ACTOR_TRACK = 1;

    float timeScale = 1;  // 0 holds the figure still
    float flash = 0;      // 0 to 1: how white it is, for a moment after a hit
    bool flipX = false;
    bool realTime = false;  // goes on while the game's time is held
    std::function<void(std::string_view animation, std::string_view event)> onEvent;

    // Shows another skeleton, in its setup pose; the animation that the template names begins on it.
    void SetData(std::string_view key);
    void SetSkin(std::string_view name);  // an empty name is the skeleton's own look

    // Softly passes from what ran on the track.
    AnimationEntry Play(int track, std::string_view animation, bool loop);
    void ClearTrack(int track);  // at once
    void SetupPose();            // begins the next animation from it, without a soft passage
    float AnimationLength(std::string_view name) const;

    // Where a bone lies in the world, for things that follow it; the object's own place without such a bone.
    Placement BonePlacement(std::string_view bone) const;

    void Bind() override;
    void Animate(float seconds) override;
    void Draw(DrawList& list) const override;

    template <class F>
    void Fields(F& f) {
        f(_key, "skeleton");
        f(_skin, "skin");
        f(_startAnimation, "animation");
        FIELD_EACH(color, timeScale, flipX, realTime)
    }

private:
    friend class AnimationEntry;

    struct Track {
        const Skeleton::Animation* animation = nullptr;
        uint32_t count = 0;  // how many entries have had this track
        float time = 0;
        bool loop = false;
        bool isOver = false;
        std::function<void()> onComplete;
        LifeHandle life;  // of the object when it began: a pool may have ended it
    };
    struct SlotLook {
        const Sprite* sprite;
        float alpha;
    };

    const Skeleton::Animation* FindAnimation(std::string_view name) const;
    void Report(std::string_view kind, std::string_view name) const;
    void Advance(Track& track, float seconds);
    void Complete(Track& track);
    void UpdatePose() const;
    void ApplyTrack(const Track& track) const;
    Placement Base() const;
    Placement SlotPlacement(size_t index, const Placement& base) const;

    std::string _key;
    std::string _skin;
    std::string _startAnimation;

    const Skeleton* _skeleton = nullptr;
    std::array<Track, TRACKS> _tracks;
    std::vector<const Sprite*> _skinSprites;  // of the slots

    // The pose is worked out only when somebody looks.
    mutable bool _isPoseOld = true;
    mutable std::vector<BonePose> _pose;
    mutable std::vector<Placement> _bones;  // in the skeleton
    mutable std::vector<SlotLook> _slots;
    std::vector<BonePose> _lastPose;  // the one that a new animation softly leaves
    float _blendLeft = 0;
};
