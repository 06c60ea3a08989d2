#include "modes/waves/screen_waves.h"

#include "base/messenger.h"
#include "core/text/utility_game.h"
#include "modes/waves/manager_mode_waves.h"
#include "windows/service/ui_service.h"

Task<> ScreenWaves::Initialize(const Args&) {
    const ManagerModeBase* mode = ManagerModeBase::instance();
    const PlayerBridge* hero = mode ? mode->Player.Get() : nullptr;
    _playerMaxHealth = hero ? UtilityGame::ToInt(hero->CharacterStatsBridge->GetStat(StatType::health)) : 0;
    HideLowHPEffect();
    btnSetting->onClick.Listen(*this, [this] { Pause(); });
    BindCheats();
    WorldMessenger::Listen<ChangeStatMessage>(*this, &ScreenWaves::OnChangeStat);
    WorldMessenger::Listen<PlayerTakeDamageMessage>(*this, &ScreenWaves::ShowLowHealth);
    co_return;
}

void ScreenWaves::BindCheats() {
    auto bind = [this](BaseButtonUI& button, void (ManagerModeBase::*cheat)()) {
        button.onClick.Listen(*this, [cheat] {
            if (ManagerModeBase* mode = ManagerModeBase::instance()) (mode->*cheat)();
        });
    };
    bind(*btnCheatWin, &ManagerModeBase::CheatWinMode);
    bind(*btnCheatWinWave, &ManagerModeBase::CheatWinWave);
    bind(*btnCheatLose, &ManagerModeBase::CheatLoseMode);
    bind(*btnCheatHeroDead, &ManagerModeBase::CheatHeroDead);
}

// ---- the pause ----

void ScreenWaves::Pause() {
    const auto* mode = dynamic_cast<ManagerModeWaves*>(ManagerModeBase::instance());
    if (mode && mode->CanPause()) UIService::OpenModalAsync(PauseWindow()).Forget();
}

// Pauses only if the pause button can be touched: a question may be open above it.
bool ScreenWaves::GoBack() {
    const Object& button = btnSetting->GetObject();
    const TouchTarget* target = Single<Touches>().FindTarget(button.Find<UiRect>()->WorldBox().Center());
    if (target && target->GetObject().IsInside(button)) Pause();
    return true;
}

// ---- numbers ----

void ScreenWaves::SetProgressWin(float progress) {
    constexpr float seconds = 0.5f;
    if (progressWave) progressWave->TweenTo(std::clamp(progress, 0.0f, 1.0f), seconds);
}

// A value other than 0 is never shown as 0.
float ScreenWaves::Shown(float value) {
    constexpr float small = 10, tenth = 0.1f;
    if (std::abs(value) >= small) return static_cast<float>(UtilityGame::ToInt(value));
    float rounded = std::round(value / tenth) * tenth;
    return rounded != 0 || value == 0 ? rounded : std::copysign(tenth, value);
}

void ScreenWaves::OnChangeStat(const ChangeStatMessage& message) {
    for (const auto& [type, value] : message.dtStats) {
        float before = Shown(std::exchange(perSecond[type], value)), now = Shown(value);
        if (type == WeaponEffectType::ATTACK) ShowNumber(*txtDame, before, now);
        if (type == WeaponEffectType::SHIELD) ShowNumber(*txtArmor, before, now);
        if (type == WeaponEffectType::HEAL) ShowNumber(*txtHealth, before, now);
    }
}

// A higher value counts up while its plate pulses.
void ScreenWaves::ShowNumber(Label& text, float before, float now) {
    constexpr float size = 1.17f, seconds = 0.12f, counting = 0.25f;
    auto show = [label = &text](float value) { label->SetText(fmt::format("{:.6g}", Shown(value))); };
    if (now == before) return;
    Single<Tweens>().KillAll(text.GetObject());
    text.SetRole(now > before ? ColorRole::up : ColorRole::usual);
    if (now < before) return show(now);
    TweenValue(text.Life(), before, now, counting, show).OnComplete([label = &text] {
        label->SetRole(ColorRole::usual);
    });
    Object& plate = *text.GetObject().Parent();
    Single<Tweens>().KillAll(plate);
    plate.SetScale(1);
    TweenScale(plate, {size, size}, seconds).SetLoops(2, true);
}

int ScreenWaves::PerSecond(WeaponEffectType type) const {
    auto shown = perSecond.find(type);
    return shown == perSecond.end() ? 0 : UtilityGame::ToInt(shown->second);
}

// ---- low health ----

// The edges turn red for a moment after a hard hit, and stay red at 30% health or less: the less health, the
// redder.
void ScreenWaves::ShowLowHealth(const PlayerTakeDamageMessage& hit) {
    constexpr float low = 0.3f, most = 0.3f, seconds = 0.1f, hard = 0.1f, bright = 0.7f, fading = 0.2f;
    const ManagerModeBase* mode = ManagerModeBase::instance();
    if (!mode || !mode->Player) return;
    float threshold = static_cast<float>(_playerMaxHealth) * low;
    auto health = static_cast<float>(mode->Player->CharacterStatsBridge->GetCurrentHealthInt());
    bool isLow = threshold > 0 && health <= threshold, isHard = hit.lostHealth >= hard;
    if (isLow || isHard) lowHpEffect->GetObject().SetActive(true);
    if (!lowHpEffect->GetObject().IsActiveSelf()) return;
    _tween.Kill();
    if (isHard) lowHpEffect->alpha = bright;
    _tween =
        TweenValue(Life(), lowHpEffect->alpha, isLow ? std::clamp(1 - health / threshold, 0.0f, most) : 0.0f,
                   isHard ? fading : seconds, [this](float alpha) { lowHpEffect->alpha = alpha; });
    if (!isLow) _tween.OnComplete([this] { HideLowHPEffect(); });
}

void ScreenWaves::HideLowHPEffect() {
    _tween.Kill();
    lowHpEffect->alpha = 0;
    lowHpEffect->GetObject().SetActive(false);
}

// ---- darkness ----

void ScreenWaves::Darken(Vector2 place, float shade) {
    constexpr float seconds = 0.4f;
    if (!darkness) return;
    Rect screen = Single<Screen>().Bounds();
    spotlight->position = place - Vector2{screen.x, screen.y};
    darkness->SetTarget(spotlight.Get());
    darkness->GetObject().SetActive(true);
    ShadeTo(shade, seconds);
}

void ScreenWaves::Brighten() {
    constexpr float seconds = 0.25f;
    if (!darkness || !darkness->GetObject().IsActiveSelf()) return;
    ShadeTo(0, seconds).OnComplete([this] { darkness->GetObject().SetActive(false); });
}

Tween ScreenWaves::ShadeTo(float shade, float seconds) {
    auto* group = darkness->GetObject().Find<DrawGroup>();
    _shading.Kill();
    _shading =
        TweenValue(Life(), group->alpha, shade, seconds, [group](float alpha) { group->alpha = alpha; });
    return _shading.SetClock(TimeKind::Real);
}
