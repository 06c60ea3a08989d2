#pragma once
#include "ui/label.h"
#include "ui/progress_bar.h"
#include "words/campaign_types.h"

class CampaignService;

// One stop of the way: its number, what waits there, and the line to the next.
class WaveNodeUI : public Component {
public:
    Part<UiRect> waveHolderRT;  // grows for the current wave
    Part<SpriteView> waveHolderImg;
    Part<SpriteView> waveIcon;
    Part<Label> waveLevel;
    Part<ProgressBar> slider;

    void SetWave(int wave, WaveType type);
    int Wave() const { return _wave; }
    // Reached, and whether it is the one that is being fought.
    void SetState(bool isComplete, bool isCurrent, float seconds);
    void SetWay(float length);  // to the next
    void ToggleSlider(bool isShown) { slider->GetObject().SetActive(isShown); }

    void Bind() override {
        _rect = GetObject().Find<UiRect>();
        _group = GetObject().Find<DrawGroup>();
    }
    void MoveTo(Vector2 position, float seconds);
    void FadeTo(float alpha, float seconds);

    FIELDS(waveHolderRT, waveHolderImg, waveIcon, waveLevel, slider)

private:
    UiRect* _rect = nullptr;
    DrawGroup* _group = nullptr;
    int _wave = 0;
};

// Where the run stands: the wave that is fought, the next one, and far right the last. With each wave that is
// passed they move on by one place. The bar of a boss takes its place.
class WaveCampaignUI : public Component {
public:
    Part<WaveNodeUI> nodeLast;
    std::vector<Part<WaveNodeUI>> nodes;  // three, of which two are shown
    Part<DrawGroup> canvasGroup;
    Part<Object> dots;  // for the waves between
    Vector2 anchorFirstPos;
    Vector2 anchor2ndPos;
    Vector2 anchorHidePos;  // where the first one leaves to
    Vector2 anchorGoalPos;  // where a new one comes from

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
