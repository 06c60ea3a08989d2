#pragma once
#include "engine/draw.h"
#include "engine/skeleton.h"
#include "engine/template.h"

class SkeletonView;

// Handle to a running animation. Once the animation was replaced or cleared, every call does nothing.
class AnimationEntry {
public:
    // `call` runs at the end of the animation and after each loop, but not if the animation is replaced.
    AnimationEntry& OnComplete(std::function<void()> call);
    explicit operator bool() const;  // also false if there is no such animation

private:
    friend class SkeletonView;
    Handle<SkeletonView> _view;
    int _track = 0;
    uint32_t _count = 0;
};

// Shows a skeleton and plays animations on several tracks. If two tracks move the same bone, the higher one
// counts. Missing skeletons, animations and pictures are logged and show nothing.
class SkeletonView : public Drawable {
public:
    static constexpr int TRACKS = 4;
    static constexpr int ACTOR_TRACK = 1;

    float timeScale = 1;  // 0 stops the animations
    float flash = 0;      // 0 to 1: how white the figure is, just after a hit
    bool flipX = false;
    bool realTime = false;  // goes on while the game is paused
    std::function<void(std::string_view animation, std::string_view event)> onEvent;

    // Shows another skeleton and starts the animation that the template names.
    void SetData(std::string_view key);
    void SetSkin(std::string_view name);  // an empty name means the skeleton's own pictures

    // Blends over from the animation that ran on this track.
    AnimationEntry Play(int track, std::string_view animation, bool loop);
    void ClearTrack(int track);  // without blending
    void SetupPose();            // ends a running blend at once
    float AnimationLength(std::string_view name) const;

    // The placement of a bone in the world, for objects that follow it; without such a bone the object's own.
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
        uint32_t count = 0;  // changes with each animation, so that old entries notice
        float time = 0;
        bool loop = false;
        bool isOver = false;
        std::function<void()> onComplete;
        LifeHandle life;  // of the object when the animation began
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
    std::vector<const Sprite*> _skinSprites;  // for each slot

    // The pose is calculated when it is first needed after a change.
    mutable bool _isPoseOld = true;
    mutable std::vector<BonePose> _pose;
    mutable std::vector<Placement> _bones;  // relative to the skeleton
    mutable std::vector<SlotLook> _slots;
    std::vector<BonePose> _lastPose;  // the pose from which a new animation blends over
    float _blendLeft = 0;
};
