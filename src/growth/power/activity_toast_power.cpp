#include "growth/power/activity_toast_power.h"

#include "core/assets/load_sprite_service.h"
#include "core/sound/audio_utils.h"
#include "core/text/utility_game.h"
#include "growth/power/power_service.h"

void ToastPowerItemUI::UpdateData(float current, float delta, bool isUp) {
    constexpr float counting = 0.75f;
    for (Tween* tween : {&_punch, &_powerTween}) tween->Kill();
    group->alpha = 1;
    powerTxt->GetObject().SetScale(1);
    changeTxt->SetRole(isUp ? ColorRole::up : ColorRole::down);
    changeTxt->SetText((isUp ? "+" : "-") + UtilityGame::ToSuffixString(delta));
    background->sprite = LoadSpriteService::LoadPowerUpBg(isUp);
    for (auto& arrow : arrows) arrow->sprite = LoadSpriteService::LoadPowerArrowIcon(isUp);

    _powerTween = TweenValue(Life(), isUp ? current - delta : current + delta, current, counting,
                             [this](float power) { powerTxt->SetText(UtilityGame::ToSuffixString(power)); });
    _powerTween.OnComplete([this] { _punch = TweenPunchScale(powerTxt->GetObject(), 0.35f, 10, 0.5f); });
}

Task<> ActivityToastPower::Initialize(const Args&) {
    _lastPower = PlayerService::PowerService().currentPower;
    item->group->alpha = 0;
    WorldMessenger::Listen<ShowPowerMessage>(*this, &ActivityToastPower::ShowPower);
    co_return;
}

void ActivityToastPower::ShowPower(const ShowPowerMessage& message) {
    float power = message.power;
    // Less would read "+0"; it is shown together with the next change.
    float least = std::max(1e-6f * std::max(std::abs(power), std::abs(_lastPower)), 0.5f);
    if (std::abs(power - _lastPower) <= least) return;
    float previous = std::exchange(_lastPower, power);
    item->UpdateData(power, std::abs(power - previous), previous < power);
    if (previous < power) AudioUtils::PlayUISound(AudioClipName::power_up).Forget();
    Show(!std::exchange(_isShowing, true));
}

// If the toast is already visible, its time begins again.
void ActivityToastPower::Show(bool fadesIn) {
    constexpr float fade = 0.5f, hold = 1;
    auto fadeTo = [this](float from, float to) {
        return TweenValue(Life(), from, to, fade, [this](float alpha) { item->group->alpha = alpha; });
    };
    _sequence.Whole().Kill();
    _sequence = Sequence(Life());
    if (fadesIn) {
        item->group->alpha = 0;
        _sequence.Append(fadeTo(0, 1));
    }
    _sequence.AppendInterval(hold);
    _sequence.Append(fadeTo(1, 0));
    _sequence.AppendCallback([this] { _isShowing = false; });
}
