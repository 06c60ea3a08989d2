#include "engine/skeleton_view.h"

#include "engine/frame_loop.h"

namespace {
constexpr float BLEND_SECONDS = 0.1f;
}

AnimationEntry& AnimationEntry::OnComplete(std::function<void()> call) {
    if (*this) _view->_tracks[_track].onComplete = std::move(call);
    return *this;
}

AnimationEntry::operator bool() const { return _view && _view->_tracks[_track].count == _count; }

void SkeletonView::Bind() {
    if (!_key.empty()) SetData(_key);
}

void SkeletonView::SetData(std::string_view key) {
    for (int track = 0; track < TRACKS; ++track) ClearTrack(track);
    _key = key;
    _skeleton = Single<Skeletons>().Find(key);
    _pose.resize(_skeleton ? _skeleton->bones.size() : 0);
    _bones.resize(_pose.size());
    _slots.resize(_skeleton ? _skeleton->slots.size() : 0);
    SetupPose();
    SetSkin(_skin);
    if (!_startAnimation.empty()) Play(ACTOR_TRACK, _startAnimation, true);
}

void SkeletonView::SetSkin(std::string_view name) {
    _skin = name;
    _skinSprites.clear();
    if (!_skeleton) return;
    const auto* skin = _skeleton->skins.Find(_skin);
    if (!skin && !_skin.empty()) Report("skin", name);
    for (const auto& [slotName, slot] : _skeleton->slots) {
        const std::string* picture = skin ? skin->Find(slotName) : nullptr;
        _skinSprites.push_back(picture ? _skeleton->FindPicture(*picture) : slot.sprite);
    }
    _isPoseOld = true;
}

void SkeletonView::Report(std::string_view kind, std::string_view name) const {
    Single<Skeletons>().LogOnce(fmt::format("Skeleton {} has no {} {}", _key, kind, name));
}

const Skeleton::Animation* SkeletonView::FindAnimation(std::string_view name) const {
    return _skeleton ? _skeleton->animations.Find(std::string(name)) : nullptr;
}

float SkeletonView::AnimationLength(std::string_view name) const {
    const Skeleton::Animation* animation = FindAnimation(name);
    return animation ? animation->seconds : 0;
}

AnimationEntry SkeletonView::Play(int track, std::string_view name, bool loop) {
    AnimationEntry entry;
    const Skeleton::Animation* animation = FindAnimation(name);
    if (!animation) {
        if (_skeleton && !name.empty()) Report("animation", name);
        return entry;
    }
    Track& played = _tracks.at(track);
    if (played.animation) {
        UpdatePose();
        _lastPose = _pose;
        _blendLeft = BLEND_SECONDS;
    }
    played = {animation, played.count + 1, 0, loop, false, nullptr, Life()};
    if (animation->anywhere && loop) {
        // Multiples of the golden ratio are evenly spread and never bunch.
        float part = static_cast<float>(GetObject().InstanceId()) * 0.618034f;
        played.time = (part - std::floor(part)) * animation->seconds;
    }
    _isPoseOld = true;
    entry._view = this;
    entry._track = track;
    entry._count = played.count;
    return entry;
}

void SkeletonView::ClearTrack(int track) {
    Track& cleared = _tracks.at(track);
    cleared = {.count = cleared.count + 1};
    SetupPose();
}

void SkeletonView::SetupPose() {
    _blendLeft = 0;
    _isPoseOld = true;
}

void SkeletonView::Animate(float seconds) {
    if (realTime) seconds = Single<FrameLoop>().RealDeltaTime();
    seconds *= timeScale;
    if (!_skeleton || seconds <= 0) return;
    _isPoseOld = true;
    _blendLeft = std::max(_blendLeft - seconds, 0.0f);
    for (Track& track : _tracks) Advance(track, seconds);
}

// Callbacks may start another animation, show another skeleton or switch the object off. Further events of
// the old animation are then dropped.
void SkeletonView::Advance(Track& track, float seconds) {
    const uint32_t count = track.count;
    auto goesOn = [&] { return track.count == count && IsRunning(); };
    while (goesOn() && track.animation && !track.isOver && seconds > 0) {
        const Skeleton::Animation& animation = *track.animation;
        float from = track.time, to = std::min(from + seconds, animation.seconds);
        bool ends = to >= animation.seconds;
        seconds -= to - from;
        track.time = to;
        for (const auto& [event, time] : animation.events) {
            if (time < from || (time >= to && !ends)) continue;
            if (auto call = onEvent) Guarded([&] { call(animation.name, event); });
            if (!goesOn()) return;
        }
        if (!ends) return;
        Complete(track);
    }
}

void SkeletonView::Complete(Track& track) {
    const uint32_t count = track.count;
    track.isOver = !track.loop || track.animation->seconds <= 0;
    if (!track.isOver) track.time = 0;
    std::function<void()> call = std::exchange(track.onComplete, nullptr);
    if (!call || track.life.Ended()) return;
    Guarded(call);
    if (track.count == count && !track.isOver && !track.onComplete) track.onComplete = std::move(call);
}

void SkeletonView::ApplyTrack(const Track& track) const {
    for (const auto& [name, motion] : track.animation->bones) {
        const BonePose& setup = _skeleton->bones.begin()[motion.index].second.pose;
        BonePose& pose = _pose[motion.index];
        if (!motion.position.empty()) pose.position = setup.position + ValueAt(motion.position, track.time);
        if (!motion.rotation.empty()) pose.rotation = setup.rotation + ValueAt(motion.rotation, track.time).x;
        if (!motion.scale.empty()) pose.scale = setup.scale * ValueAt(motion.scale, track.time);
    }
    for (const auto& [name, motion] : track.animation->slots) {
        SlotLook& look = _slots[motion.index];
        if (!motion.alpha.empty()) look.alpha = ValueAt(motion.alpha, track.time).x;
        for (const auto& [time, sprite] : motion.sprites) {
            if (time <= track.time) look.sprite = sprite;
        }
    }
}

void SkeletonView::UpdatePose() const {
    if (!std::exchange(_isPoseOld, false) || !_skeleton) return;
    for (size_t index = 0; index < _pose.size(); ++index)
        _pose[index] = _skeleton->bones.begin()[index].second.pose;
    for (size_t index = 0; index < _slots.size(); ++index) _slots[index] = {_skinSprites[index], 1};
    for (const Track& track : _tracks) {
        if (track.animation) ApplyTrack(track);
    }
    float left = _blendLeft / BLEND_SECONDS;
    for (size_t index = 0; index < _pose.size(); ++index) {
        BonePose& pose = _pose[index];
        if (left > 0) {
            pose.position = Lerp(pose.position, _lastPose[index].position, left);
            pose.rotation = Lerp(pose.rotation, _lastPose[index].rotation, left);
            pose.scale = Lerp(pose.scale, _lastPose[index].scale, left);
        }
        int parent = _skeleton->bones.begin()[index].second.parentIndex;
        Placement place = Placement::From(pose.position, pose.rotation, pose.scale);
        _bones[index] = parent < 0 ? place : _bones[parent] * place;
    }
}

Placement SkeletonView::Base() const {
    const Placement& world = GetObject().World();
    return flipX ? world * Placement{-1, 0, 0, 1, 0, 0} : world;
}

Placement SkeletonView::BonePlacement(std::string_view name) const {
    UpdatePose();
    if (_skeleton) {
        auto bone = std::ranges::find(_skeleton->bones, name, &std::pair<std::string, Skeleton::Bone>::first);
        if (bone != _skeleton->bones.end()) return Base() * _bones[bone - _skeleton->bones.begin()];
    }
    return Base();
}

Placement SkeletonView::SlotPlacement(size_t index, const Placement& base) const {
    const Skeleton::Slot& slot = _skeleton->slots.begin()[index].second;
    Vector2 size = _slots[index].sprite->size;
    Placement toPivot{1, 0, 0, 1, (0.5f - slot.pivot.x) * size.x, (0.5f - slot.pivot.y) * size.y};
    return base * _bones[slot.boneIndex] * slot.place * toPivot;
}

void SkeletonView::Draw(DrawList& list) const {
    UpdatePose();
    const Placement base = Base();
    auto drawSilhouette = [&](size_t index, const Color& tint) {
        const Sprite* sprite = _slots[index].sprite;
        if (sprite && sprite->ink) list.AddPart(*sprite->ink, SlotPlacement(index, base), tint);
    };
    auto alphaOf = [&](size_t index) { return color.a * _slots[index].alpha; };
    // Outlines of connected slots are drawn before the slots, so that they join into one.
    for (size_t first = 0, end = 0; first < _slots.size(); first = end) {
        do ++end;
        while (end < _slots.size() && !_skeleton->slots.begin()[end].second.apart);
        for (size_t index = first; index < end; ++index) {
            // The outline fades faster than the slots above it, which it would darken.
            drawSilhouette(index, INK.WithAlpha(alphaOf(index) * alphaOf(index)));
        }
        for (size_t index = first; index < end; ++index) {
            const Sprite* sprite = _slots[index].sprite;
            if (!sprite) continue;
            Color tint = color * _skeleton->slots.begin()[index].second.color;
            tint.a *= _slots[index].alpha;
            list.AddPart(sprite->fill, SlotPlacement(index, base), tint);
        }
    }
    if (flash <= 0) return;
    // Brightens everything but the outline; twice, because once is too little for dark figures.
    constexpr int times = 2;
    for (int time = 0; time < times; ++time) {
        for (size_t index = 0; index < _slots.size(); ++index) {
            const Sprite* sprite = _slots[index].sprite;
            if (!sprite) continue;
            list.AddPart(sprite->fill, SlotPlacement(index, base), {1, 1, 1, flash * alphaOf(index)},
                         Blend::Add);
        }
    }
}
