#pragma once
#include "growth/relics/relic_service.h"
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// A button that opens and closes a list.
class ExpandButtonUI : public BaseButtonUI {
public:
    Part<Object> closedIcon;
    Part<Object> openIcon;

    void Initialize(bool expand, std::function<void()> callback);
    void SetIconExpand(bool expand);

    FIELDS_BEYOND(BaseButtonUI, closedIcon, openIcon)

protected:
    void Press() override;

private:
    std::function<void()> _callback;
};

class RelicCollectionItemUI : public Component {
public:
    Part<SpriteView> relicIcon;
    Part<Object> equipObj;
    Part<Label> relicNameTxt;
    Part<Label> ownedEffectTxt;
    Part<Label> equippedEffectTxt;
    Part<Object> unownedBackgroundObj;

    void Initialize(int relicId, RelicType relicType);

    FIELDS(relicIcon, equipObj, relicNameTxt, ownedEffectTxt, equippedEffectTxt, unownedBackgroundObj)
};

// All relics of one kind, in a list that can be closed.
class RelicCollectionUI : public Component {
public:
    float width = 820;
    float expandHeight = 500;
    float unExpandHeight = 100;
    Part<Label> relicTypeTxt;
    Part<ExpandButtonUI> expandButtonUI;
    Part<Object> contentContainer;
    Part<RelicCollectionItemUI> relicCollectionItemUI;

    void Initialize(RelicType relicType);

    FIELDS(width, expandHeight, unExpandHeight, relicTypeTxt, expandButtonUI, contentContainer,
           relicCollectionItemUI)

private:
    void ShowExpanded(bool expand);

    RelicType _relicType = RelicType::None;
    WidgetList<RelicCollectionItemUI> _items;
};

// All relics of the game.
class ModalRelicCollectionUI : public ModalView {
public:
    Part<RelicCollectionUI> relicCollectionUI;
    Part<Object> groupContainer;
    Part<ScrollView> scroll;

    Task<> Initialize(const Args& args) override;
    void DidPushEnter(const Args& args) override { scroll->SetVerticalPosition(1); }

    FIELDS(relicCollectionUI, groupContainer, scroll)

private:
    WidgetList<RelicCollectionUI> _groups;
};
