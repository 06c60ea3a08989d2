#pragma once
#include "ui/navigation/containers.h"
#include "windows/service/window_types.h"
#include "windows/widgets/base_toggle_ui.h"

// One of the two tabs was opened.
struct OpenPetSheetMessage {
    SheetType petSheet;
};

// The window of the pets, with one tab for owned pets and one for summoning. Argument: the SheetType of the
// first tab, optional.
class ModalPetUI : public ModalView {
public:
    Part<BaseToggleUI> tgPetList;
    Part<BaseToggleUI> tgPetSummon;
    Part<SheetContainer> sheetContainer;

    Task<> Initialize(const Args& args) override;
    SheetView* ActiveSheet() const { return sheetContainer->ActiveSheet(); }

    FIELDS(tgPetList, tgPetSummon, sheetContainer)

private:
    void ShowWhenOn(BaseToggleUI& tab, int sheetId);

    int _petListId = -1;
    int _petSummonId = -1;
};

class BasePetSheet : public SheetView {
public:
    virtual ::SheetType SheetType() const = 0;
    void DidEnter(const Args& args) override;
};
