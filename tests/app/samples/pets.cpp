#include "economy/money/money_service.h"
#include "growth/pets/pet_service.h"
#include "growth/pets/windows/pet_summon_results.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// The player owns sixteen pets of all rarities and has equipped two of them.
void OwnPets() {
    PlayerService::CampaignService().CheatLevelMaxCampaign(30);
    PetService& pets = PlayerService::PetService();
    pets.CheatSummonPetLevel(4);
    constexpr int levels[] = {20, 20, 0, 0, 16, 10, 12, 6, 8, 14, 11, 18, 9, 15, 3, 12, 7, 4};
    for (int id = 1; int level : levels) {
        if (level > 0) pets.SetLevelPet(id, level);
        ++id;
    }
    pets.AddPet(12, 8, true);
    pets.EquipPet(0, 16);
    pets.EquipPet(1, 12);
    MoneyService& money = PlayerService::MoneyService();
    money.SetMoney(MoneyType::pet_food, 1240);
    money.SetMoney(MoneyType::egg, 42);
    money.SetMoney(MoneyType::gem, 1250);
    money.SetMoney(MoneyType::spirit_stone, 4000);
    money.SetMoney(MoneyType::ever_stone, 10);
}

std::function<void()> Open(SheetType tab) {
    return [tab] {
        OwnPets();
        UIService::OpenModalAsync(ModalType::modal_pet, Args(tab)).Forget();
    };
}
std::function<void()> Open(ModalType modal, Args args = {}) {
    return [=] {
        OwnPets();
        UIService::OpenModalAsync(modal, args).Forget();
    };
}

// Shows the traits of the fox: some are locked, and new ones wait beside them.
std::function<void()> BuildTraits(bool isNew) {
    return [=] {
        OwnPets();
        PetService& pets = PlayerService::PetService();
        constexpr int fox = 12, allSlotsOpen = 12, threeOpen = 7;
        pets.CheatBuildPetLevel(isNew ? allSlotsOpen : threeOpen);
        pets.ReRollTraits(fox);
        pets.UpdateTraits(fox);
        pets.LockUnlockTrait(fox, 0);
        pets.LockUnlockTrait(fox, 2);
        if (isNew) pets.ReRollTraits(fox);
        UIService::OpenModalAsync(ModalType::modal_pet_build, Args(fox)).Forget();
    };
}

// Shows the result of a summon in which each pet came once. The phoenix is the best of them.
std::function<void()> Summon(int count, bool isSkipping) {
    return [=] {
        OwnPets();
        PetService& pets = PlayerService::PetService();
        pets.UpdateSkipAnimation(isSkipping);
        std::vector<ResourceItem> items;
        for (int index = 0; index < count; ++index) items.push_back(pets.GetResourcePet(index % 16 + 1, 1));
        OpenModalSummonPetRewards(items, count, 15 * count, false).Forget();
    };
}

const AddSamples pets({
    {"modal_pet", Open(SheetType::sheet_pet_list), 2},
    {"sheet_pet_summon", Open(SheetType::sheet_pet_summon), 1.5},
    {"modal_pet_detail", Open(ModalType::modal_pet_detail, Args(12)), 2},
    {"modal_pet_preview", Open(ModalType::modal_pet_preview, Args(4)), 2},
    {"modal_pet_battle_skill", Open(ModalType::modal_pet_battle_skill, Args(2)), 2},
    {"modal_pet_upgrade_effect", Open(ModalType::modal_pet_upgrade_effect, Args(2)), 2},
    {"modal_pet_build", BuildTraits(false), 2},
    {"modal_pet_build_new", BuildTraits(true), 2},
    {"modal_pet_build_rate_info", Open(ModalType::modal_pet_build_rate_info), 2},
    {"modal_pet_summon_rate_info", Open(ModalType::modal_pet_summon_rate_info), 2},
    {"modal_show_highest_pet_summon", Summon(16, false), 5},
    {"modal_show_summon_pet_rewards", Summon(35, true), 5},
});

}
