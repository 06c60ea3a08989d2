#pragma once
#include "economy/money/currency_ui.h"
#include "growth/relics/relic_service.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/spend_button_ui.h"

// The slot of one kind of relic. Shows the equipped relic. After the first relic of the kind is found, a tap
// opens all of them.
class RelicEquippedUI : public Component {
public:
    RelicType relicType = RelicType::r1;
    Part<SpriteView> relicIcon;
    Part<Object> lockObj;
    Part<BaseButtonUI> selectBtn;

    int RelicId = RelicConstant::RELIC_NONE;

    void Initialize();
    void Created() override;

    FIELDS(relicType, relicIcon, lockObj, selectBtn)
};

// The seven equipped relics, and the button that finds the next one.
class ModalRelicUI : public ModalView {
public:
    Part<SpendButtonUI> findRelicBtn;
    Part<Object> notiObj;
    Part<BaseButtonUI> collectionBtn;
    Part<Object> allDoneBtn;
    Part<BaseButtonUI> infoBtn;
    Part<Label> relicFoundTxt;
    std::vector<Part<RelicEquippedUI>> relicEquipped;
    Part<CurrencyUI> moneyTrait;

    void Created() override;
    Task<> Initialize(const Args& args) override;

    // The button that the tutorial points to.
    UiRect* PosBtnFind() const { return findRelicBtn->GetObject().Find<UiRect>(); }

    FIELDS(findRelicBtn, notiObj, collectionBtn, allDoneBtn, infoBtn, relicFoundTxt, relicEquipped,
           moneyTrait)

private:
    Task<> FindRelic();
    void ReloadRelicEquipped();
    void ReloadFindButton();
};
