#include "modes/campaign/bag/bag_pocket.h"

#include "battle/fighters/mode/gameplay_helper.h"
#include "core/sound/audio_utils.h"

namespace {

constexpr float SPRUNG = 0.2f, POPPED = 0.28f;

}

void BagPocket::Show(const Sprite* picture) {
    _image->sprite = picture;
    _lock->GetObject().SetActive(false);
    GetObject().SetActive(picture != nullptr);
}

void BagPocket::Open(CellGrid& cell, float delay) {
    constexpr float seconds = 0.6f, effectSeconds = 1;
    _cell = &cell;
    GetObject().SetActive(true);
    _opening = TweenValue(Life(), 0.0f, seconds, seconds, [this](float time) { OpenAt(time); });
    _opening.SetEase(Ease::linear).SetDelay(delay).OnComplete([this] { Show(nullptr); });
    OpenAt(0);
    Single<Delays>().After(*this, delay + POPPED, [this] {
        GameplayHelper::SpawnVfx("gain", GetObject().WorldPosition(), *GetObject().Parent(), effectSeconds);
        AudioUtils::PlayUISound(AudioClipName::put_item).Forget();
    });
}

void BagPocket::OpenAt(float time) {
    constexpr float white = 0.1f;
    static const Curve size{{{POPPED, 0.7f}, {0.38f, 1.2f}, {0.5f, 0.96f}, {0.6f, 1}}};
    MoveLock(time);
    if (time < POPPED) return _image->SetSprite("grid/cell_video");  // only the rim
    _image->sprite = nullptr;
    _cell->GetObject().SetScale(size.At(time));
    _cell->SetFlash(1 - std::min((time - POPPED) / white, 1.0f));
}

// The lock shakes, jumps up and falls.
void BagPocket::MoveLock(float time) {
    constexpr float gone = 0.5f, rattling = 10, perSecond = 10, turn = -70;
    constexpr Vector2 jump{70, 230};
    constexpr float fall = 200;
    Object& lock = _lock->GetObject();
    lock.SetActive(time < gone);
    _lock->SetSprite(time < SPRUNG ? "grid/lock_closed" : "grid/lock_open");
    if (time < SPRUNG) {
        return lock.SetRotation(rattling * std::sin(time * perSecond * 2 * std::numbers::pi_v<float>));
    }
    float part = (time - SPRUNG) / (gone - SPRUNG);
    lock.SetRotation(turn * part);
    lock.SetPosition(jump * part - Vector2{0, fall * part * part});
    _lock->color.a = 1 - part * part;
}
