#pragma once
#include "engine/atlas.h"
#include "engine/geometry.h"
#include "ui/ui_rect.h"
#include "windows/service/dialog_data.h"
#include "windows/service/window_types.h"
#include "words/feature_type.h"
#include "words/resource_types.h"
#include "words/shop_types.h"

// Messages from features to the windows, and back. When a screen or modal has opened, its ScreenType or
// ModalType is published as a message.

// The last modal of a layer has closed.
struct CloseModalMessage {
    std::string containerName;
};

struct GoToMainMenuSheetMessage {
    ::SheetType SheetType;
};
struct GoToShopSheetMessage {
    ::SheetType SheetType;
    ::ShopTarget ShopTarget;
};

// A sheet of the bottom bar has finished opening.
struct MainSheetOpenedMessage {
    ::SheetType SheetType;
};
// The active main sheet was closed with its own button.
struct MainSheetClosedMessage {
    ::SheetType SheetType;
};
// The sheet of a window's tab was opened, or entered again.
struct SheetOpenedMessage {
    ::SheetType SheetType;
};

// Clouds close over the screen and open again. `onDoneTrans` is called at the very end.
struct TransitionMessage {
    std::function<void()> onDoneTrans;
};
struct TransitionMessageSetUpTime {
    float transitionTimeIn = 0;
    float transitionTimeOut = 0;
    float transitionTimeFadeIn = 0;
    float transitionTimeFadeOut = 0;
    std::function<void()> onDoneTrans;
};

// Icons burst out of one place and fly to another. `callback` is called when the first one has arrived.
struct ItemFlyMessage {
    static constexpr Vector2 DEFAULT_ICON_SIZE{70, 70};

    const Sprite* icon = nullptr;
    Vector2 startPos;
    Vector2 endPos;
    bool isBlockRaycast = true;
    std::function<void()> callback;
    float scaleStart = 0.2f;
    float scaleEnd = 1.5f;
    float timeFly = 0.5f;
    int valueItem = 5;
    Vector2 iconSize = DEFAULT_ICON_SIZE;
    float spreadRadius = 200;
    std::string content;
};

// The icon of a feature flies to its button at once, or to the button of another feature.
struct ForceShowFeatureFlyMessage {
    FeatureType featureType;
    std::function<void()> callback;
    FeatureType flyTarget = FeatureType::coming_soon;

    FeatureType GetFlyDestination() const {
        return flyTarget == FeatureType::coming_soon ? featureType : flyTarget;
    }
};

struct ShowToastMessage {
    std::string Content;
    const UiRect* Beside = nullptr;  // the tapped widget; null shows it in the middle
};
// The hero's power, for the toast that shows its changes.
struct ShowPowerMessage {
    float power;
};

// The player needs more of a currency, and could pay with gems instead.
struct NotEnoughResourceMessage {
    MoneyType currency;
    int needValue;
    std::function<void(bool isConfirmed, const NotEnoughResourceData&)> onConfirm;
    std::function<void(bool)> callBack;  // gets `false` if the currency is not for sale
};
