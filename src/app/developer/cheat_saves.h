#pragma once
#include "base/task.h"
#include "ui/text_field.h"
#include "ui/toggle.h"
#include "windows/buttons/base_button_ui.h"

// Loads another player's save from the cloud, or uploads the player's own save at once.
class CheatReloadData : public Component {
public:
    Part<TextField> idInput;  // id of the player
    Part<Toggle> isUser;      // has no effect
    Part<BaseButtonUI> reloadBtn, sendDataBtn;

    void Created() override;

    FIELDS(idInput, isUser, reloadBtn, sendDataBtn)

private:
    static Task<> LoadPlayer(std::string playerId);
};

// Stores whole saves in the cloud under a name, and loads them again.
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
