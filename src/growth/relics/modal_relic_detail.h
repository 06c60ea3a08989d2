#pragma once
#include "growth/relics/relic_service.h"
#include "ui/appear_motion.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/hold_buttons.h"

// One relic of a kind. A tap selects it.
class RelicItemUI : public BaseButtonUI {
public:
    Part<SpriteView> relicIcon;
    Part<Object> equipObj;
    Part<Object> highlightObj;
    Part<Object> lockObj;

    void SetData(int relicId, RelicType relicType, bool showNoti, std::function<void(int relicId)> callback);
    void SetSelected(bool selected) { highlightObj->SetActive(selected); }
    void ReloadData();

    FIELDS_BEYOND(BaseButtonUI, relicIcon, equipObj, highlightObj, lockObj)

protected:
    void Press() override;

private:
    int _relicId = RelicConstant::RELIC_NONE;
    RelicType _relicType = RelicType::None;
    std::function<void(int)> _callback;
};

// All relics of one kind. Shows what each one gives. The player can equip and enhance them here.
class ModalRelicDetail : public ModalView {
public:
    Part<Label> relicNameTxt;
    Part<Label> relicLevelTxt;
    Part<AppearMotion> levelMotion;
    Part<Label> ownedEffectTxt;
    Part<Label> equippedEffectTxt;
    Part<Label> relicTypeName;
    Part<SpriteView> relicIcon;
    Part<RelicItemUI> relicItem;
    Part<Object> relicContainer;
    Part<BaseButtonUI> equipBtn;
    Part<SpendButtonHoldUI> enhanceBtn;
    Part<Object> enhanceNoti;
    Part<Object> enhanceMaxObj;
    Part<Object> notOwnedObj;

    void Created() override;
    Task<> Initialize(const Args& args) override;

    FIELDS(relicNameTxt, relicLevelTxt, levelMotion, ownedEffectTxt, equippedEffectTxt, relicTypeName,
           relicIcon, relicItem, relicContainer, equipBtn, enhanceBtn, enhanceNoti, enhanceMaxObj,
           notOwnedObj)

private:
    void Select(int relicId);
    void ShowDetail();
    void ShowButtons();
    void EnhanceRelic();
    void EquipRelic();

    RelicType _relicType = RelicType::None;
    int _relicId = RelicConstant::RELIC_NONE;
    std::vector<int> _ids;
    WidgetList<RelicItemUI> _items;  // one for each id
};
