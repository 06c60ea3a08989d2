#pragma once
#include "economy/rewards/show_item_rewards.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/time_remain_ui.h"

// The row of a step: taken, next, or still locked.
class EndlessSaleUI : public Component {
public:
    Part<ShowItemRewards> itemRewards;
    Part<BaseButtonUI> btnClaim, btnBuy;
    Part<Object> bgClaimed, canClaimObj, lockObj;
    Part<Object> arrowObj;  // points here from the previous step

    void Created() override;
    void FillData(EndlessType type, const EndlessSale& step);

    FIELDS(itemRewards, btnClaim, btnBuy, bgClaimed, canClaimObj, lockObj, arrowObj)

private:
    void OnClaimClicked() const;
    void OnBuyClicked() const;
    bool IsNext() const;

    EndlessType _endlessType = EndlessType::gear;
    const EndlessSale* _step = nullptr;
};

// Shows the open chains, one at a time.
class ModalEndlessSale : public ModalView, public ListViewDelegate {
public:
    std::vector<Part<Object>> banners;  // one for each EndlessType
    std::vector<Part<Object>> stateDots;
    Part<Object> rootState;
    Part<Label> txtBonus;
    Part<TimeRemainUI> timeRemainUI;
    Part<BaseButtonUI> btnNext, btnPrev;
    Part<Object> notiNext, notiPrev;
    Part<ListView> scroll;

    Task<> Initialize(const Args& args) override;
    void DidPushEnter(const Args& args) override;

    int GetNumberOfCells() const override;
    void GetCellView(Object& row, int dataIndex) override;

    FIELDS(banners, stateDots, rootState, txtBonus, timeRemainUI, btnNext, btnPrev, notiNext, notiPrev,
           scroll)

private:
    EndlessType Shown() const { return _endlessTypesActive[_indexEndlessSale]; }
    void ShowChain(size_t index);
    void ShowArrows() const;
    void ScrollToReward(float seconds) const;

    std::vector<EndlessType> _endlessTypesActive;
    size_t _indexEndlessSale = 0;
};
