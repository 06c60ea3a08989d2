#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "player/unlock/unlock_feature_service.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "windows/service/ui_messages.h"

// A flying icon. It bursts out of its start, waits a moment, and flies to its target.
class ItemFly : public Component {
public:
    // Uses real time, because the battle behind it may be paused and the player cannot touch anything
    // meanwhile.
    void InitData(const ItemFlyMessage& flight, std::function<void()> onComplete);

    template <class F>
    void Fields(F& f) {
        f(_iconItem, "iconItem");
        f(_txtContent, "txtContent");
        f(_timeSpread, "timeSpread");
        f(_delayMin, "delayMin");
        f(_delayMax, "delayMax");
    }

private:
    Part<SpriteView> _iconItem;
    Part<Label> _txtContent;
    float _timeSpread = 0.3f;
    float _delayMin = 0.3f;
    float _delayMax = 0.5f;
    Sequence _moveItemSequence;
};

// Finds the button of a feature: in the bottom bar, if that has a sheet for the feature, or elsewhere on the
// main menu, which sets this function. Returns null if there is no button.
struct FeatureButtons {
    std::function<UiRect*(FeatureType feature, SheetType sheet)> GetButtonPosition =
        [](FeatureType, SheetType) { return nullptr; };
};

// Everything that flies across the screen: the icons of rewards to their counters, and the icon of each new
// feature to its button. New features wait until the home screen is free, and then fly one after the other.
class UIActivityRewardFly : public ActivityView {
public:
    Part<Object> rotItemFly;  // holds the flying icons
    Part<SpriteView> iconFeature;
    Part<Label> nameFeature;
    Part<Object> blockRaycast;
    Part<Object> featureObj;
    Part<DrawGroup> fxFeature;  // behind the icon until it flies
    Part<Object> fxLanding;     // where it arrives
    Part<Object> posStartIcon;

    Task<> Initialize(const Args& args) override;
    void Cleanup() override { ClearFlyRewardItems(); }

    Task<> InitData(ItemFlyMessage flight);
    // The home screen calls this when it is free. Returns true while a feature is flying.
    bool FlyNextFeature();
    // Removes all flying icons. They count as arrived.
    void ClearFlyRewardItems();

    // Returns the feature's sheet in the bottom bar, or `SheetType::none`.
    static SheetType GetSheet(FeatureType feature);

    template <class F>
    void Fields(F& f) {
        f(_numberItemFly, "numberItemFly");
        FIELD_EACH(rotItemFly, iconFeature, nameFeature, blockRaycast, featureObj, fxFeature, fxLanding,
                   posStartIcon)
    }

private:
    class Block;
    struct FlyingItem {
        ItemFly* item;
        Completion<bool> hasArrived;  // set by the first icon of the flight
    };

    void Land(const ItemFly& item);
    Task<> ShowAnimFeature();
    Task<> ForceShowFeatureFly(ForceShowFeatureFlyMessage message);
    // Returns false if there is no button to fly to.
    Task<bool> FlyFeature(FeatureType feature, FeatureType destination);

    int _numberItemFly = 5;
    std::vector<FlyingItem> _allItemsFly;
    std::deque<FeatureFlyMessage> _messages;
    bool _isFeatureFlying = false;
    int _blocks = 0;  // flights during which the player cannot touch anything
};
