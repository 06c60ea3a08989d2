#include "modes/campaign/screen/wave_campaign_ui.h"

#include "base/messenger.h"
#include "battle/fighters/enemies/boss_health_bar.h"
#include "battle/fighters/mode/battle_messages.h"
#include "core/assets/load_sprite_service.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"

// ---- a node ----

void WaveNodeUI::SetWave(int wave, WaveType type) {
    _wave = wave;
    waveLevel->SetText(std::to_string(wave));
    waveIcon->sprite = LoadSpriteService::LoadWaveCampaignSprite(type);
}

void WaveNodeUI::SetState(bool isComplete, bool isCurrent, float seconds) {
    constexpr float current = 1.25f;
    waveHolderImg->sprite = LoadSpriteService::LoadSprite(isComplete ? "disc_gold" : "disc_violet", "ui");
    float scale = isCurrent ? current : 1;
    TweenScale(waveHolderRT->GetObject(), {scale, scale}, seconds);
}

void WaveNodeUI::SetWay(float length) {
    auto* line = slider->GetObject().Find<UiRect>();
    line->size.x = length;
    line->position.x = length / 2;
}

void WaveNodeUI::MoveTo(Vector2 position, float seconds) {
    TweenValue(Life(), _rect->position, position, seconds, [this](Vector2 now) { _rect->position = now; });
}

void WaveNodeUI::FadeTo(float alpha, float seconds) {
    TweenValue(Life(), _group->alpha, alpha, seconds, [this](float now) { _group->alpha = now; });
}

// ---- the bar ----

void WaveCampaignUI::Init(const CampaignService& campaign) {
    constexpr float sliding = 1.5f;
    _campaignService = &campaign;
    _totalWave = campaign.NumberWave();
    WorldMessenger::Listen<PassWaveCampaignMessage>(*this, &WaveCampaignUI::PassWave);
    WorldMessenger::Listen<ShowBossHealthMessage>(*this, [this] { HideWaveCampaignAnim(0.25f); });
    // Not sent after a revive, when the boss leaves alive: then EnterWayMessage shows the waves again.
    WorldMessenger::Listen<BossDefeatedMessage>(*this, [this] {
        ShowWaveCampaignAnim(0.5f);
        _slide.SetDelay(BossHealthBar::DEFEAT_SHOWN).SetClock(TimeKind::Real);
    });
    WorldMessenger::Listen<EnterWayMessage>(*this, [this] { ShowWaveCampaignAnim(0.5f); });
    ShowLast(0);
    const Vector2 places[] = {anchorFirstPos, anchor2ndPos, anchorGoalPos};
    for (size_t index = 0; index < std::size(places); ++index) {
        nodes[index]->PlaceAt(places[index]);
        nodes[index]->FadeTo(index < 2 ? 1 : 0, 0);
        ShowNode(*nodes[index], FirstShown() + static_cast<int>(index), 0);
    }
    ShowWaveCampaignAnim(sliding);
}

// Near the end of the level the nodes no longer move; only their marks change.
int WaveCampaignUI::FirstShown() const {
    return std::max(std::min(_campaignService->CurrentWave(), _totalWave - 2), 1);
}

void WaveCampaignUI::ShowNode(WaveNodeUI& node, int wave, float seconds) const {
    int current = _campaignService->CurrentWave();
    node.SetWave(wave, _campaignService->GetWaveType(wave));
    node.SetState(current >= wave, current == wave, seconds);
    // The second node gets its line when the hero goes on to the last wave.
    node.ToggleSlider(wave == FirstShown() || current > wave);
    if (current > wave) {
        node.slider->TweenTo(1, seconds);
    } else {
        node.slider->SetValue(0);
    }
    bool isNextLast = wave + 1 == _totalWave;
    float next = isNextLast ? nodeLast->GetObject().Find<UiRect>()->position.x : anchor2ndPos.x;
    node.SetWay(next - (isNextLast ? anchor2ndPos.x : anchorFirstPos.x));
}

void WaveCampaignUI::ShowLast(float seconds) const {
    constexpr int shown = 2;
    ShowNode(*nodeLast, _totalWave, seconds);
    nodeLast->ToggleSlider(false);
    dots->SetActive(FirstShown() + shown < _totalWave);
}

void WaveCampaignUI::PassWave() {
    constexpr float passing = 1.5f, marking = 0.25f;
    if (_campaignService->IsPassStage()) return;
    int first = FirstShown();
    if (first != nodes[0]->Wave()) {
        nodes[0]->slider->TweenTo(1, passing / 2);
        nodes[0]->MoveTo(anchorHidePos, passing);
        nodes[0]->FadeTo(0, passing);
        nodes[1]->MoveTo(anchorFirstPos, passing);
        nodes[2]->PlaceAt(anchorGoalPos);
        nodes[2]->MoveTo(anchor2ndPos, passing);
        nodes[2]->FadeTo(1, passing);
        // Each node covers the end of the line that leads to it.
        size_t top = GetObject().Children().size() - 1;
        nodes[2]->GetObject().SetSiblingIndex(top);
        nodeLast->GetObject().SetSiblingIndex(top);
        std::ranges::rotate(nodes, nodes.begin() + 1);
    }
    ShowNode(*nodes[0], first, marking);
    ShowNode(*nodes[1], first + 1, marking);
    ShowLast(marking);
}

void WaveCampaignUI::Slide(bool isShown, float duration) {
    _slide.Kill();
    _slide = TweenValue(Life(), canvasGroup->alpha, isShown ? 1.0f : 0.0f, duration,
                        [this](float alpha) { canvasGroup->alpha = alpha; });
}
