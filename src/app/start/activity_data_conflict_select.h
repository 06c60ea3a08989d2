#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// One of the two saves: that of this device or that of the cloud.
class SelectDataElement : public Component {
public:
    Part<Label> nameTxt;
    Part<Label> chapterTxt;
    Part<SpriteView> iconCampaign;
    Part<Label> campaignNameTxt;
    Part<Label> lastLoginTimeTxt;
    Part<Label> buttonTxt;
    Part<BaseButtonUI> selectBtn;
    Part<Object> newerObj;  // marks the save that was played last

    void InitData(bool isLocal);
    DateTime LastSaveTime() const { return _lastSaveTime; }
    void MarkNewer(bool isNewer) { newerObj->SetActive(isNewer); }

    FIELDS(nameTxt, chapterTxt, iconCampaign, campaignNameTxt, lastLoginTimeTxt, buttonTxt, selectBtn,
           newerObj)

private:
    DateTime _lastSaveTime;
};

// Lets the player choose which of two saves to keep; the other one is lost. The argument is called after the
// choice: it must continue the game and hide this window.
class ActivityDataConflictSelect : public ActivityView {
public:
    Part<SelectDataElement> localData;
    Part<SelectDataElement> cloudData;

    Task<> Initialize(const Args& args) override;
    bool GoBack() override { return true; }  // the player must choose

    FIELDS(localData, cloudData)

private:
    void ShowSides();
    Task<> OnClickSelect(bool isLocal);
    Task<> Select(bool isLocal);

    std::function<void()> _callback;
    bool _isSelecting = false;
};
