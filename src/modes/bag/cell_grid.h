#pragma once
#include "windows/buttons/base_button_ui.h"

enum class CellType { Normal, CannotPlace, HightLight };

// The picture of one cell of the bag. Locked cells are hidden, except one that a video can open.
class CellGrid : public Component {
public:
    Part<BaseButtonUI> btnUnlockSlot;

    void SetPicture(const Sprite* cell) { _picture = cell; }
    void SetFlash(float strength) { _image->flash = strength; }
    void ChangeType(CellType type) {
        if (type == CellType::Normal) {
            _image->sprite = _isOffered ? nullptr : _picture;
        } else {
            _image->SetSprite(type == CellType::HightLight ? "grid/cell_target" : "grid/cell_refused");
        }
    }
    void SetLock(bool isLocked) {
        SetAds(false);
        GetObject().SetActive(!isLocked);
    }
    void SetAds(bool isOffered) {
        _isOffered = isOffered;
        ChangeType(CellType::Normal);
        btnUnlockSlot->GetObject().SetActive(isOffered);
        GetObject().SetActive(isOffered);
    }

    void Bind() override { _image = GetObject().Find<SpriteView>(); }
    FIELDS(btnUnlockSlot)

private:
    SpriteView* _image = nullptr;
    const Sprite* _picture = nullptr;
    bool _isOffered = false;  // locked, but a video opens it
};
