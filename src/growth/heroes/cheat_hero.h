#pragma once
#include "growth/heroes/hero_service.h"
#include "ui/drop_down.h"

// Developer tool: adds any hero.
class CheatHero : public Component {
public:
    Part<DropDown> heroes;
    Part<Button> earnBtn;

    void Created() override {
        std::vector<std::string> ids;
        for (int heroId : PlayerService::HeroService().GetAllHeroesConfig())
            ids.push_back(std::to_string(heroId));
        heroes->SetOptions(std::move(ids));
        earnBtn->onClick.Listen(*this,
                                [this] { PlayerService::HeroService().EarnHero(std::stoi(heroes->Text())); });
    }

    FIELDS(heroes, earnBtn)
};
