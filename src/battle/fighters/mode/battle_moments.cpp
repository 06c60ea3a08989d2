#include "battle/fighters/mode/battle_moments.h"

#include "battle/fighters/mode/battle_world.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/sound/audio_utils.h"
#include "engine/skeleton_view.h"

BattleMoments* BattleMoments::Current() {
    const ManagerModeBase* mode = ManagerModeBase::instance();
    return mode && mode->uiScreenMode ? mode->GetObject().Find<BattleMoments>() : nullptr;
}

// ---- on the field ----

bool BattleMoments::ShowCritical(const CharacterBridge& hit) {
    constexpr float pixels = 6, standing = 0.05f, pause = 0.5f, seconds = 0.6f;
    BattleMoments* moments = Current();
    if (!moments) return false;
    GameplayHelper::SpawnVfx("critical_hit", hit.CharacterDamageBridge->HitPosition(),
                             *hit.GetObject().Parent(), seconds);
    AudioUtils::PlaySound(AudioClipName::big_hit).Forget();
    double now = Single<FrameLoop>().RealTime();
    if (now < moments->_nextStill || moments->_slowMotion) return false;
    moments->_nextStill = now + pause;
    moments->StandStill(standing);
    Shake(pixels);
    return true;
}

// Moves the camera and not the field, so that no position in the world changes.
void BattleMoments::Shake(float pixels) {
    constexpr int vibrato = 16;
    constexpr float seconds = 0.35f;
    if (BattleMoments* moments = Current()) {
        TweenShakePosition(*moments->camera, pixels * BattleWorld::UNITS_PER_PIXEL, vibrato, seconds)
            .SetClock(TimeKind::Real);
    }
}

// Moves only the figures, not the fighters.
void BattleMoments::Hop(float pixels, int times) {
    constexpr float up = 0.15f;
    BattleMoments* moments = Current();
    if (!moments) return;
    for (SkeletonView* figure : moments->heroes->FindAll<SkeletonView>()) {
        Object& object = figure->GetObject();
        if (!object.IsActive()) continue;
        TweenMoveY(object, object.Position().y + pixels * BattleWorld::UNITS_PER_PIXEL, up)
            .SetLoops(2 * times, true)
            .SetClock(TimeKind::Real);
    }
}

// ---- time ----

void BattleMoments::StandStill(float seconds) {
    _hold.emplace();
    _nextStep = Single<Delays>().After(*this, seconds, [this] { _hold.reset(); }, TimeKind::Real);
}

void BattleMoments::SlowDown(float standing, float part, float moving) {
    BattleMoments* moments = Current();
    if (!moments) return;
    moments->Release();
    moments->_slowMotion.emplace(part);
    moments->_hold.emplace();
    moments->_nextStep = Single<Delays>().After(
        *moments, standing,
        [moments, moving] {
            moments->_hold.reset();
            moments->_nextStep =
                Single<Delays>().After(*moments, moving, [moments] { moments->Release(); }, TimeKind::Real);
        },
        TimeKind::Real);
}

void BattleMoments::GoOn() {
    if (BattleMoments* moments = Current()) moments->Release();
}

void BattleMoments::Release() {
    _nextStep.Stop();
    _hold.reset();
    _slowMotion.reset();
}
