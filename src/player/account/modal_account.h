#pragma once
#include "base/messenger.h"
#include "player/save/player_auth_service.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Links the player's account, so that the save is kept in the cloud, or deletes it. A running operation
// continues if the window is closed.
class ModalAccount : public ModalView {
public:
    Part<DrawGroup> links;  // buttons to link the account; hidden during an operation
    Part<Label> hintTxt;
    Part<BaseButtonUI> googleBindingBtn;
    Part<BaseButtonUI> appleBindingBtn;
    Part<BaseButtonUI> deleteAccountBtn;
    Part<Object> deletingObj;  // shown during an operation

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;

    FIELDS(links, hintTxt, googleBindingBtn, appleBindingBtn, deleteAccountBtn, deletingObj)

private:
    void ShowLinks();
    static void ShowLink(BaseButtonUI& button, AuthBinding binding, std::string name);

    Task<> OnClickBinding(int authMethod);
    static Task<> ShowConflict();
    static void OnFinishSelectConflictData();

    static void AskToDelete();
    static Task<> DeleteAccount();
    static void OnDeleteSucceed();
};
