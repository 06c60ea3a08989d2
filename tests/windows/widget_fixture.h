#pragma once
#include "app/start/register_features.h"
#include "core/text/localize_service.h"
#include "engine/folders.h"
#include "tests/ui/ui_fixture.h"
#include "ui/label.h"
#include "windows/service/register_windows.h"

// The shared pieces and widgets of the game, without its windows.
class WidgetTest : public UiTest {
public:
    WidgetTest() {
        for (auto join : {RegisterWindows, RegisterDeveloper, RegisterBadges, RegisterMoney, RegisterRewards,
                          RegisterHeroes, RegisterShop})
            join();
        Single<Templates>().LoadFile(Single<Folders>().assets + "/windows/pieces.json");
        LocalizeService::LoadAllTables();
    }

    Vector2 MiddleOf(std::string_view id) const { return Find<UiRect>(id).WorldBox().Center(); }
    const std::string& TextOf(std::string_view id) const { return Find<Label>(id).Text(); }
};
