#include "tests/app/window_samples.h"
#include "windows/buttons/ad_button_ui.h"
#include "windows/buttons/button_sheet_ui.h"
#include "windows/buttons/hold_buttons.h"
#include "windows/buttons/menu_expand_btn.h"
#include "windows/service/ui_service.h"
#include "windows/widgets/base_toggle_ui.h"
#include "windows/widgets/time_remain_ui.h"

namespace {

// Shared pieces that no single window shows side by side.
constexpr std::string_view LAYOUT = R"({
  "shared_pieces": {
    "extends": "modal",
    "SharedPieces": {},
    "children": [
      {"id": "panel", "extends": "panel", "with": {"size": [900, 800]}, "Column": {"gap": 30}, "children": [
        {"id": "ad", "extends": "ad_button"},
        {"id": "ad_over", "extends": "ad_button"},
        {"id": "hold", "extends": "hold_button"},
        {"id": "countdown", "extends": "countdown"},
        {"id": "toggle", "extends": "toggle", "with": {"key": "menu_battle"}}
      ]},
      {"id": "tabs", "Rect": {"position": [0, 445], "size": [900, 98]}, "Row": {"gap": 10, "along": "start", "padding": [30, 0, 30, 0]}, "children": [
        {"id": "tab_1", "extends": "tab", "with": {"key": "menu_shop", "icon": "ui/chest_gold"}},
        {"id": "tab_2", "extends": "tab", "with": {"key": "menu_heroes", "icon": "icons/packs", "badge": "SHOP"}},
        {"id": "tab_3", "extends": "toggle_tab", "with": {"key": "menu_gear"}}
      ]}
    ]
  }
})";

class SharedPieces : public ModalView {
public:
    Task<> Initialize(const Args&) override {
        Piece<ButtonSheetUI>("tab_1").SetStateButton(true);
        Piece<AdButtonUI>("ad").SetData(1, 5, true);
        Piece<AdButtonUI>("ad_over").SetData(5, 5, false);
        Piece<SpendButtonHoldUI>("hold").SetMoneyIcon(MoneyType::gold);
        Piece<SpendButtonHoldUI>("hold").SetData(1250, true, false);
        Piece<TimeRemainUI>("countdown").SetData(TimeSpan::FromSeconds(27680), {}, false, false);
        Piece<BaseToggleUI>("toggle").SetOnOff(true);
        co_return;
    }

private:
    template <class T>
    T& Piece(std::string_view id) {
        return *GetObject().FindObject(id)->Find<T>();
    }
};

void Open() {
    Single<ComponentTypes>().Register<SharedPieces>();
    if (!Single<Templates>().Find("shared_pieces")) Single<Templates>().Load(LAYOUT, "shared pieces");
    UIController::FindStack(UiConstant::Modals)->Push("shared_pieces", {}, {}).Forget();
}

void OpenMenu() { Single<Scene>().FindAny<SubMenu>(true)->OnClick(); }

Task<> WaitForSomebody() {
    constexpr double wait = 2;
    UIService::OpenLoadingActivity();
    co_await RealSeconds(wait);
    UIService::CloseLoadingActivity();
}

const AddSamples pieces({{"shared_pieces", Open}, {"expand_menu", OpenMenu}, {"activity_loading", [] {
                                                                                  WaitForSomebody().Forget();
                                                                              }}});

}
