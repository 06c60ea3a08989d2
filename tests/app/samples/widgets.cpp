#include "tests/app/window_samples.h"
#include "ui/cut_out_mask.h"
#include "ui/drop_down.h"
#include "ui/text_field.h"
#include "windows/service/ui_service.h"

// Shows the shared widgets in states that no window shows together.
namespace {

struct WidgetsModal : ModalView {
    Task<> Initialize(const Args&) override {
        Object& window = GetObject();
        window.FindObject("choice")->Find<DropDown>()->SetOptions({"gold", "gem", "energy", "relic"});
        window.FindObject("open")->Find<DropDown>()->SetOptions({"common", "uncommon", "rare", "legendary"});
        window.FindObject("written")->Find<TextField>()->SetText("ABC-123 <b>");
        window.FindObject("mask")->Find<CutOutMask>()->SetTarget(window.FindObject("bar")->Find<UiRect>());
        co_return;
    }
    void DidPushEnter(const Args&) override { GetObject().FindObject("open")->Find<DropDown>()->Click({}); }
};

void LoadLayout() {
    Single<ComponentTypes>().Register<WidgetsModal>();
    Single<Templates>().Load(
        R"({"widgets": {"extends": "modal", "Rect": {"anchor": "StretchAll"}, "WidgetsModal": {}, "children": [
        {"id": "panel", "extends": "panel", "with": {"size": [900, 1300]}, "Column": {"gap": 40, "along": "start", "padding": [0, 60, 0, 0]}, "children": [
            {"id": "bar", "extends": "progress_bar", "with": {"text": "3/5"}, "ProgressBar": {"value": 0.6}},
            {"id": "slider", "extends": "slider", "ProgressBar": {"value": 0.3}},
            {"id": "empty", "extends": "text_field", "with": {"hint": "confirm"}},
            {"id": "written", "extends": "text_field"},
            {"id": "choice", "extends": "drop_down"},
            {"id": "open", "extends": "drop_down"}
        ]},
        {"id": "mask", "Rect": {"fillsScreen": true}, "CutOutMask": {"color": "#180C2A80"}}]}})",
        "widgets");
}

void Open() {
    if (!Single<Templates>().Find("widgets")) LoadLayout();
    UIController::FindStack(UiConstant::Modals)->Push("widgets", {}, {}).Forget();
}

const AddSamples widgets({{"widgets", Open}});

}
