#include "economy/money/money_service.h"
#include "growth/collection/collection_service.h"
#include "growth/relics/relic_service.h"
#include "growth/traits/sheet_trait_ui.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

void Open(ModalType modal, Args args = {}) { UIService::OpenModalAsync(modal, std::move(args)).Forget(); }

// The player owns five relics and has raised the first one.
void FindRelics() {
    RelicService& relics = PlayerService::RelicService();
    PlayerService::MoneyService().SetMoney(MoneyType::relic, 5000);
    int id = 0;
    auto type = RelicType::None;
    while (!relics.IsHasRelicByType(RelicType::r5)) relics.UnlockNewRelic(id, type);
    while (relics.GetRelicLevel(1) < 8) relics.EnhanceRelic(1);
    PlayerService::MoneyService().SetMoney(MoneyType::relic, 86);
}
std::function<void()> WithRelics(ModalType modal, Args args = {}) {
    return [=] {
        FindRelics();
        Open(modal, args);
    };
}

void OpenCollection() {
    CollectionService& collection = PlayerService::CollectionService();
    for (auto [id, level] : {std::pair(1, 2), {2, 2}, {3, 1}, {4, 0}, {5, 1}, {15, 1}, {19, 2}}) {
        collection.UnlockWeapon(id, level);
    }
    Open(ModalType::modal_collection);
}

void DrawTraits() {
    TraitService& traits = PlayerService::TraitService();
    PlayerService::MoneyService().SetMoney(MoneyType::trait, 64);
    if (traits.IsEmptyTrait()) traits.ChangeTrait();
    if (!traits.GetTraitInSlot(1)->TraitLocked) traits.ChangeLockTraitStatus(1);
}
std::function<void()> WithTraits(ModalType modal) {
    return [=] {
        DrawTraits();
        Open(modal);
    };
}

// Opens the traits over the skills, as the game does.
void OpenTraits(bool isNew) {
    if (!isNew) DrawTraits();
    Object& menu = UIService::GetScreen<ScreenView>(ScreenType::screen_main_menu)->GetObject();
    menu.FindObject("sheet_campaign")->SetActive(false);
    Object* place = menu.FindObject("skill_tabs");
    if (!place) place = &Instantiate(*Single<Templates>().Find("skill_tabs"), menu.FindObject("sheets"));
    auto* tabs = place->Find<SkillTabsUI>();
    tabs->tabs->SetActive(true);
    tabs->GoToSheet(SheetType::sheet_trait).Forget();
}

const AddSamples relics({
    {"sheet_trait", [] { OpenTraits(false); }},
    {"sheet_trait_new", [] { OpenTraits(true); }},
    {"modal_relic", WithRelics(ModalType::modal_relic)},
    {"modal_relic_detail", WithRelics(ModalType::modal_relic_detail, Args(RelicType::r1))},
    {"modal_relic_new_unlocked", WithRelics(ModalType::modal_relic_new_unlocked, Args(7, RelicType::r3)),
     1.5},
    {"modal_relic_collection", WithRelics(ModalType::modal_relic_collection)},
    {"modal_relic_instruction", [] { Open(ModalType::modal_relic_instruction); }},
    {"modal_collection", OpenCollection, 1.5},
    {"modal_trait_auto_change", WithTraits(ModalType::modal_trait_auto_change)},
    {"modal_trait_info", WithTraits(ModalType::modal_trait_info)},
    {"modal_trait_synergy", WithTraits(ModalType::modal_trait_synergy)},
    {"modal_compensate_trait",
     [] {
         std::vector<ResourceItem> eggs{{ResourceType::money, ToNumber(MoneyType::egg), 68}};
         Open(ModalType::modal_compensate_trait, Args(std::move(eggs)));
     }},
});

}
