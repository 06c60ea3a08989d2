#include "base/messenger.h"
#include "player/save/player_service.h"
#include "tests/app/window_samples.h"
#include "ui/drop_down.h"
#include "ui/text_field.h"
#include "windows/buttons/menu_expand_btn.h"
#include "windows/service/ui_service.h"

namespace {

void Write(const Object& block, std::string_view field, std::string text) {
    block.FindObject(field)->Find<TextField>()->SetText(std::move(text));
}

void Choose(const Object& block, std::string_view field, int value) {
    block.FindObject(field)->Find<DropDown>()->SetValue(value);
}

// Opens the panel with text in most fields, and with a piece of gear that does not exist.
Task<> OpenPanel() {
    PlayerService::IsCheating() = true;
    co_await UIService::OpenModalAsync(ModalType::modal_cheat);
    const auto* window = UIService::GetModal<ModalView>(ModalType::modal_cheat);
    if (!window) co_return;  // another window was just opening
    const Object& panel = window->GetObject();
    const Object& money = *panel.FindObject("cheat_money");
    Choose(money, "currency", 1);
    Write(money, "amount", "1000");
    const Object& skills = *panel.FindObject("cheat_skill");
    Choose(skills, "stat", 1);
    Write(skills, "level", "20");
    const Object& gear = *panel.FindObject("cheat_gear");
    Choose(gear, "rarity", 3);
    Write(gear, "gear", "99");
    Write(gear, "step", "2");
    gear.FindObject("add")->Find<Button>()->onClick.Raise();
    Write(*panel.FindObject("cheat_billet"), "amount", "5");
    Write(*panel.FindObject("cheat_campaign"), "level", "12");
    Write(*panel.FindObject("cheat_campaign"), "table", "0");
    Choose(*panel.FindObject("cheat_quest"), "type", 7);
    Write(*panel.FindObject("cheat_quest"), "value", "50");
}

void OpenPanelBelow() {
    auto open = []() -> Task<> {
        co_await OpenPanel();
        const auto* window = UIService::GetModal<ModalView>(ModalType::modal_cheat);
        if (window) window->GetObject().FindObject("scroll")->Find<ScrollView>()->SetVerticalPosition(0);
    };
    open().Forget();
}

// Opens the menu of the home, which contains the button of the panel.
void OpenMenu() {
    PlayerService::IsCheating() = true;
    WorldMessenger::Pub(CheatStatusMessage());
    Single<Scene>().FindAny<SubMenu>(true)->OnClick();
}

// Developers use a mouse and need many fields, so small ones are fine.
const std::vector<std::string> smallFields = {"hard to hit"};

const AddSamples developer({{"modal_cheat", [] { OpenPanel().Forget(); }, 1, smallFields},
                            {"modal_cheat_below", OpenPanelBelow, 1, smallFields},
                            {"expand_menu_developer", OpenMenu}});

}
