#pragma once
#include "ui/label.h"
#include "ui/progress_bar.h"
#include "words/campaign_types.h"

class CampaignService;

// One stop: the number of the wave, an icon for what waits there, and the line to the next stop.
class WaveNodeUI : public Component {
public:
    Part<UiRect> waveHolderRT;  // grows for the current wave
    Part<SpriteView> waveHolderImg;
    Part<SpriteView> waveIcon;
    Part<Label> waveLevel;
    Part<ProgressBar> slider;

    void SetWave(int wave, WaveType type);
    int Wave() const { return _wave; }
    // `isComplete`: the hero has reached the wave. `isCurrent`: it is the present one.
    void SetState(bool isComplete, bool isCurrent, float seconds);
    void SetWay(float length);  // length of the line to the next stop
    void ToggleSlider(bool isShown) { slider->GetObject().SetActive(isShown); }

    void Bind() override {
        _rect = GetObject().Find<UiRect>();
        _group = GetObject().Find<DrawGroup>();
    }
    void PlaceAt(Vector2 position) { _rect->position = position; }
    void MoveTo(Vector2 position, float seconds);
    void FadeTo(float alpha, float seconds);

    FIELDS(waveHolderRT, waveHolderImg, waveIcon, waveLevel, slider)

private:
    UiRect* _rect = nullptr;
    DrawGroup* _group = nullptr;
    int _wave = 0;
};

// The progress of the run: the present wave, the next one, and on the right the last one. They move on by one
// place after each wave. During a boss fight the boss's health bar is shown instead.
class WaveCampaignUI : public Component {
public:
    Part<WaveNodeUI> nodeLast;
    std::vector<Part<WaveNodeUI>> nodes;  // three, of which two are shown
    Part<DrawGroup> canvasGroup;
    Part<Object> dots;  // stand for the waves between
    Vector2 anchorFirstPos;
    Vector2 anchor2ndPos;
    Vector2 anchorHidePos;  // where the first node disappears
    Vector2 anchorGoalPos;  // where a new node appears

    void Init(const CampaignService& campaign);
    void ShowWaveCampaignAnim(float duration) { Slide(true, duration); }
    void HideWaveCampaignAnim(float duration) { Slide(false, duration); }

    FIELDS(nodeLast, nodes, canvasGroup, dots, anchorFirstPos, anchor2ndPos, anchorHidePos, anchorGoalPos)

private:
    int FirstShown() const;
    void PassWave();
    void ShowNode(WaveNodeUI& node, int wave, float seconds) const;
    void ShowLast(float seconds) const;
    void Slide(bool isShown, float duration);

    const CampaignService* _campaignService = nullptr;
    int _totalWave = 0;
    Tween _slide;
};
