#include "growth/pets/windows/modal_pet_ui.h"

#include "base/messenger.h"

Task<> ModalPetUI::Initialize(const Args& args) {
    const SheetType* first = args.Find<SheetType>(0);
    bool isSummon = first && *first == SheetType::sheet_pet_summon;
    _petListId = co_await sheetContainer->Register(ToText(SheetType::sheet_pet_list));
    _petSummonId = co_await sheetContainer->Register(ToText(SheetType::sheet_pet_summon));
    (isSummon ? tgPetSummon : tgPetList)->SetOnOff(true);
    co_await sheetContainer->Show(isSummon ? _petSummonId : _petListId, {}, false);
    ShowWhenOn(*tgPetList, _petListId);
    ShowWhenOn(*tgPetSummon, _petSummonId);
}

void ModalPetUI::ShowWhenOn(BaseToggleUI& tab, int sheetId) {
    tab.onValueChanged.Listen(*this, [this, sheetId](bool isOn) {
        if (isOn) sheetContainer->Show(sheetId, {}, false).Forget();
    });
}

void BasePetSheet::DidEnter(const Args&) { WorldMessenger::Pub(OpenPetSheetMessage{SheetType()}); }
