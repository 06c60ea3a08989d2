#pragma once
#include "base/event.h"
#include "modes/campaign/run/campaign_service.h"
#include "ui/label.h"
#include "windows/behaviours/anim_hand_drag_tutorial.h"

// Teaches new players in the first two waves: place a weapon and fight; then merge two weapons, place one and
// reroll. Other ways to play count, too, and the hand always shows something that leads on.
class TutorialCampaign : public Component {
public:
    Part<Object> tutorials;  // dims the stage and shows the next task
    Part<Label> txtTutorial;
    Part<AnimHandDragTutorial> handTutorials;
    Part<Object> finger;  // points up; upside down on a button
    Part<Object> spot;    // target for an item
    Part<UiRect> btnBattle;
    Part<UiRect> btnReroll;

    // Raised when buttons become active or inactive.
    Event<> onChange;

    void Init(ItemGridCampaign& itemGrid);
    bool CanActiveButtonBattle() const { return _campaignService.IsDoneTutReroll() || _step == Step::Battle; }
    // The first reroll waits while the hand leads a merged weapon into the bag.
    bool CanReroll() const {
        return _campaignService.IsDoneTutReroll() || (_step == Step::Reroll && !handTutorials->PointA());
    }

    void Update(float seconds) override;
    FIELDS(tutorials, txtTutorial, handTutorials, finger, spot, btnBattle, btnReroll)

private:
    enum class Step { None, Place, Battle, Merge, PlaceMerged, Reroll, Done };

    void OnItemsArrived();
    void OnItemPlaced();
    void OnMerged();
    void OnBattle();
    void OnReroll();
    static std::string_view TextKeyOf(Step step);
    void Enter(Step step);
    void ShowHand();
    void PointAt(Object* from, Object& to);
    std::pair<Object*, Object*> FindTwins() const;

    CampaignService& _campaignService = PlayerService::CampaignService();
    Handle<ItemGridCampaign> _itemGrid;
    Step _step = Step::None;
    int _step1ItemCount = 0;
    bool _isClickBattleTutFinish = false;
};
