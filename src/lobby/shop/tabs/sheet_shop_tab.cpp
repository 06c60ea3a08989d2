#include "lobby/shop/tabs/sheet_shop_tab.h"

#include "core/text/utility_game.h"
#include "lobby/shop/cards/panel_bundle_controller.h"

void SheetShopTab::WillEnter(const Args&) {
    for (PanelBundleController* panel : GetObject().FindAll<PanelBundleController>()) panel->ShowData();
    scrollRect->SetVerticalPosition(1);
}

void SheetShopTab::DidEnter(const Args& args) {
    _cards = GetObject().FindAll<ItemVisible>();
    _checkedAt = -1;
    if (const ShopTarget* target = args.Find<ShopTarget>(0)) ScrollTo(*target).Forget();
}

void SheetShopTab::Update(float) {
    float position = scrollRect->VerticalPosition();
    if (std::exchange(_checkedAt, position) == position) return;
    Rect view = scrollRect->GetObject().Find<UiRect>()->WorldBox();
    for (ItemVisible* card : _cards) {
        UtilityGame::CheckItemVisible(*card, view.y, view.Top(), ProductShowPositionType::shop);
    }
}

// Waits one frame, until the layout has its sizes. Does not scroll if the section is already visible.
Task<> SheetShopTab::ScrollTo(ShopTarget target) {
    co_await NextFrame(Life());
    Rect view = scrollRect->GetObject().Find<UiRect>()->WorldBox();
    for (ShopSection* section : GetObject().FindAll<ShopSection>()) {
        const UiRect& place = *section->GetObject().Find<UiRect>();
        if (section->target != target) continue;
        if (UtilityGame::IsItemVisibleInScrollVertical(view.y, view.Top(), place)) continue;
        UtilityGame::ScrollToCenter(*scrollRect, place, ScrollAxis::Vertical);
    }
}
