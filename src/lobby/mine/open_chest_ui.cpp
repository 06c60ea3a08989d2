#include "lobby/mine/open_chest_ui.h"

#include "core/text/localize_service.h"
#include "core/text/tween_extension.h"

namespace {

Color GetColor(ResourceRarity grade) {
    constexpr std::array colors = {"#9A8171", "#94BE43", "#589DC3", "#8565CB",
                                   "#E5913C", "#EA5581", "#51EEA8"};  // common to exotic
    auto index = static_cast<size_t>(ToNumber(grade));
    return index < colors.size() ? *Color::Parse(colors[index]) : Color();
}

}

void OpenChestUI::Created() {
    button->onClick.Listen(*this, [this] { OnTap().Forget(); });
}

void OpenChestUI::InitData(std::vector<bool> results, ResourceRarity startGrade, std::string_view chest,
                           std::function<void()> onClickClaimReward) {
    _results = std::move(results);
    _grade = startGrade;
    _onClickClaimReward = std::move(onClickClaimReward);
    _currentChestCellIndex = 0;
    for (const auto& step : chestCellResultImg) step->Show({});
    chestIcon->SetData(chest);
    shake->SetActive(false);
    ShowGrade();
    GetObject().SetActive(true);
    UpdateCellIndex();
}

Task<> OpenChestUI::OnTap() {
    constexpr float half = 0.5f, degrees = 10;
    constexpr int vibrato = 15;
    if (std::exchange(_isShaking, true)) co_return;
    AudioUtils::PlaySound(AudioClipName::chest_shake).Forget();
    shake->SetActive(true);
    _shake = TweenShakeRotation(*chestHolder, degrees, vibrato, 2 * half);
    co_await Seconds(half, Life());
    bool isOpening = _currentChestCellIndex == _results.size();
    isOpening ? Open() : UpgradeChest();
    co_await Seconds(half, Life());
    shake->SetActive(false);
    _isShaking = false;
    if (isOpening) {
        GetObject().SetActive(false);
        _onClickClaimReward();
    } else {
        ++_currentChestCellIndex;
        UpdateCellIndex();
    }
}

void OpenChestUI::Open() {
    AudioUtils::PlaySound(AudioClipName::chest_open).Forget();
    chestIcon->Play(SkeletonView::ACTOR_TRACK, "open", false);
    burst->Restart();
}

void OpenChestUI::UpgradeChest() {
    constexpr float popping = 0.4f;
    bool isSuccess = _results[_currentChestCellIndex];
    chestCellResultImg[_currentChestCellIndex]->Show(isSuccess);
    AudioUtils::PlaySound(isSuccess ? AudioClipName::power_up : AudioClipName::refuse).Forget();
    if (!isSuccess) return;
    _grade = static_cast<ResourceRarity>(ToNumber(_grade) + 1);
    ShowGrade();
    burst->Restart();
    TweenExtension::DOShow(gradeImg->GetObject(), popping, 0.6f, 1);
}

void OpenChestUI::UpdateCellIndex() {
    bool isOver = _currentChestCellIndex == _results.size();
    textDetail->SetText(Localized(isOver ? "tap_to_open" : "tap_to_upgrade"));
    for (size_t step = 0; step < chestCellResultImg.size(); ++step) {
        chestCellResultImg[step]->next->SetActive(step == _currentChestCellIndex);
    }
}

void OpenChestUI::ShowGrade() {
    gradeImg->SetSprite("spriteatlas-holder_title_popup/title_popup_" + ToText(_grade));
    textRarity->SetText(Localized(ToText(_grade)));
    light->color = GetColor(_grade);
}
