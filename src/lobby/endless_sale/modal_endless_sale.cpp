#include "lobby/endless_sale/modal_endless_sale.h"

#include "core/text/localize_service.h"
#include "economy/store/iap_service.h"
#include "windows/service/ui_service.h"

// ---- a step ----

void EndlessSaleUI::Created() {
    btnClaim->onClick.Listen(*this, [this] { OnClaimClicked(); });
    btnBuy->onClick.Listen(*this, [this] { OnBuyClicked(); });
}

bool EndlessSaleUI::IsNext() const {
    return PlayerService::EndlessSaleService().GetMilestoneClaim(_endlessType) == _step->mileStone;
}

void EndlessSaleUI::FillData(EndlessType type, const EndlessSale& step) {
    _endlessType = type;
    _step = &step;
    bool isNext = IsNext(), isFree = step.type == EndlessSaleType::Free;
    bool isClaimed = PlayerService::EndlessSaleService().GetMilestoneClaim(type) > step.mileStone;
    arrowObj->SetActive(step.mileStone > 1);
    bgClaimed->SetActive(isClaimed);
    canClaimObj->SetActive(isNext);
    lockObj->SetActive(!isNext && !isClaimed);
    btnClaim->GetObject().SetActive(!isClaimed && isFree);
    btnBuy->GetObject().SetActive(!isClaimed && !isFree);
    for (BaseButtonUI* button : {btnClaim.Get(), btnBuy.Get()}) button->SetSprite(isNext);
    if (!isFree) btnBuy->SetButtonName(IAPHelper::GetPrice(step.productId));
    itemRewards->ShowData(step.rewards);
}

void EndlessSaleUI::OnClaimClicked() const {
    if (!IsNext()) return UIService::ShowToastNotification(Localized("not_unlock"));
    UIService::ShowRewards(
        PlayerService::EndlessSaleService().ClaimRewardEndless(_endlessType, _step->mileStone))
        .Forget();
}

void EndlessSaleUI::OnBuyClicked() const {
    if (!IsNext()) return UIService::ShowToastNotification(Localized("not_unlock"));
    Single<IAPService>().Purchase(_step->productId);
}

// ---- the window ----

Task<> ModalEndlessSale::Initialize(const Args& args) {
    const EndlessSaleService& sales = PlayerService::EndlessSaleService();
    _endlessTypesActive = sales.GetEndlessTypesActive();
    btnNext->onClick.Listen(*this, [this] { ShowChain(_indexEndlessSale + 1); });
    btnPrev->onClick.Listen(*this, [this] { ShowChain(_indexEndlessSale - 1); });
    scroll->SetDelegate(*this);
    if (_endlessTypesActive.empty()) co_return;
    size_t first = 0;
    if (const auto* wanted = args.Find<EndlessType>(0)) {
        auto found = std::ranges::find(_endlessTypesActive, *wanted);
        if (found != _endlessTypesActive.end()) {
            first = static_cast<size_t>(found - _endlessTypesActive.begin());
        }
    }
    ShowChain(first);
    timeRemainUI->SetData(
        TimeService::GetTimeRemainEndOfDay(), [this] { UIService::CloseModal(GetObject()); }, false, false);
    WorldMessenger::Listen<EndlessClaimReward>(*this, [this] {
        constexpr float seconds = 0.5f;
        scroll->Reload(scroll->ScrollPosition());
        ScrollToReward(seconds);
        ShowArrows();
    });
}

void ModalEndlessSale::DidPushEnter(const Args&) {
    if (_endlessTypesActive.empty()) UIService::CloseModal(GetObject());
}

void ModalEndlessSale::ShowChain(size_t index) {
    _indexEndlessSale = index;
    for (size_t chain = 0; chain < banners.size(); ++chain) {
        banners[chain]->SetActive(chain == static_cast<size_t>(Shown()));
        stateDots[chain]->SetActive(chain == index);
    }
    txtBonus->SetText(fmt::format("{}%", PlayerService::EndlessSaleService().GetConfig(Shown()).bonusValue));
    ShowArrows();
    scroll->Reload();
    ScrollToReward(0);
}

void ModalEndlessSale::ShowArrows() const {
    size_t count = _endlessTypesActive.size();
    rootState->SetActive(count > 1);
    btnNext->GetObject().SetActive(_indexEndlessSale + 1 < count);
    btnPrev->GetObject().SetActive(_indexEndlessSale > 0);
    auto isAnyFree = [this](size_t first, size_t end) {
        for (size_t index = first; index < end; ++index) {
            if (PlayerService::EndlessSaleService().CanClaimReward(_endlessTypesActive[index])) return true;
        }
        return false;
    };
    notiPrev->SetActive(isAnyFree(0, _indexEndlessSale));
    notiNext->SetActive(isAnyFree(_indexEndlessSale + 1, count));
}

int ModalEndlessSale::GetNumberOfCells() const {
    return static_cast<int>(PlayerService::EndlessSaleService().GetConfig(Shown()).endlessSales.size());
}

void ModalEndlessSale::GetCellView(Object& row, int dataIndex) {
    const EndlessSaleConfig& chain = PlayerService::EndlessSaleService().GetConfig(Shown());
    row.Find<EndlessSaleUI>()->FillData(Shown(), chain.endlessSales[static_cast<size_t>(dataIndex)]);
}

// Scrolls so that the next step stands in the middle.
void ModalEndlessSale::ScrollToReward(float seconds) const {
    constexpr int rowsAbove = 2;
    int index = PlayerService::EndlessSaleService().GetMilestoneClaim(Shown()) - 1;
    if (seconds == 0 && index >= GetNumberOfCells()) index = 0;  // all steps are taken
    scroll->JumpToDataIndex(std::max(index - rowsAbove, 0), seconds).SetEase(Ease::out_quad);
}
