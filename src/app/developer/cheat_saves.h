#pragma once
#include "base/task.h"
#include "ui/text_field.h"
#include "ui/toggle.h"
#include "windows/buttons/base_button_ui.h"

// Plays on with another player's save from the cloud, or uploads one's own at once.
class CheatReloadData : public Component {
public:
    Part<TextField> idInput;  // of the player
    Part<Toggle> isUser;      // asks for nothing
    Part<BaseButtonUI> reloadBtn, sendDataBtn;

    void Created() override;

    FIELDS(idInput, isUser, reloadBtn, sendDataBtn)

private:
    static Task<> LoadPlayer(std::string playerId);
};

// Keeps whole saves in the cloud under names of their own, and takes them back.
class CheatToolSaveLoad : public Component {
public:
    Part<TextField> documentName;
    Part<BaseButtonUI> saveButton, loadButton;

    void Created() override;

    FIELDS(documentName, saveButton, loadButton)

private:
    bool HasName() const;
    static Task<> Load(std::string name);
};
