#include "battle/fighters/mode/gameplay_helper.h"
#include "core/sound/audio_utils.h"
#include "modes/bag/item_look.h"

// The animations for a merge and for items from a chest. They change only the looks: the item has its new
// level or place before they begin.

// ---- merging ----

void ItemLook::ShowMerge(const GridItem& item, Vector2 twin) {
    constexpr float seconds = 0.35f;
    Rest();
    _grown = &item;
    _group->hasOrder = true;
    _start = GetObject().World().Inverse().Apply(twin);
    _other->sprite = _tile->sprite;
    _otherImage->sprite = _image->sprite;
    _otherImage->GetObject().SetRotation(_image->GetObject().Rotation());
    _other->GetObject().SetActive(true);
    MergeAt(0);
    TweenValue(Life(), 0.0f, seconds, seconds, [this](float time) { MergeAt(time); })
        .SetEase(Ease::linear)
        .OnComplete([this] { Rest(); });
}

// The twins move together and turn white. Then one item with the new level remains.
void ItemLook::MergeAt(float time) {
    constexpr float met = 0.07f, white = 0.1f, plain = 0.16f;
    static const Curve size{
        {{0, 1}, {met, 0.86f}, {white, 0.8f}, {0.13f, 0.8f}, {0.19f, 1.25f}, {0.3f, 0.97f}, {0.35f, 1}}};
    GetObject().SetScale(size.At(time));
    _other->GetObject().SetPosition(_start * (1 - ApplyEase(Ease::in_quad, std::min(time / met, 1.0f))));
    if (time < white) return;
    _other->GetObject().SetActive(false);
    if (const GridItem* grown = std::exchange(_grown, nullptr)) ShowLevel(*grown);
    Shine(time < plain ? 1 : 0);
}

void ItemLook::Shine(float strength) {
    constexpr float weapon = 0.6f;  // less white, so that it stays recognizable
    _tile->flash = _rim->flash = strength;
    _image->flash = strength * weapon;
}

// ---- turning ----

void ItemLook::ShowTurn() {
    constexpr float quarter = 90, seconds = 0.2f;
    Rest();
    GetObject().SetRotation(quarter);
    TweenRotate(GetObject(), 0, seconds).SetEase(Ease::out_back);
}

// ---- out of a chest ----

void ItemLook::ShowArrival(Vector2 chest, float delay) {
    constexpr float settling = 0.16f;
    Rest();
    _start = chest;
    _group->hasOrder = true;
    GetObject().SetScale(0);
    _flight = TweenValue(Life(), 0.0f, FLIGHT + settling, FLIGHT + settling,
                         [this](float time) { ArriveAt(time); });
    _flight.SetEase(Ease::linear).SetDelay(delay).OnComplete([this] { Rest(); });
}

void ItemLook::ArriveAt(float time) {
    constexpr float height = 620, small = 0.45f, large = 1.05f, turn = 360;
    static const Curve wide{{{FLIGHT, 1.16f}, {0.48f, 0.97f}, {0.54f, 1}}};
    static const Curve high{{{FLIGHT, 0.82f}, {0.48f, 1.05f}, {0.54f, 1}}};
    float part = time / FLIGHT;
    if (part >= 1) {
        if (_streak->IsActiveSelf()) Land();
        return GetObject().SetScale({wide.At(time), high.At(time)});
    }
    constexpr float arc = 4;  // makes `height` the highest point, halfway
    Vector2 place = Lerp(_start, GetObject().Parent()->WorldPosition(), part);
    GetObject().SetWorldPosition(place + Vector2{0, arc * height * part * (1 - part)});
    GetObject().SetRotation(turn * (1 - part));
    GetObject().SetScale(Lerp(small, large, part));
    _streak->SetActive(true);
    _rays->GetObject().SetActive(_rarity > RarityEnum::COMMON);
}

void ItemLook::Land() {
    constexpr float seconds = 1, half = 0.5f;
    bool isRare = _rarity > RarityEnum::COMMON;
    Object& item = *GetObject().Parent();
    _streak->SetActive(false);
    _rays->GetObject().SetActive(false);
    GetObject().SetRotation(0);
    GetObject().SetPosition({});
    GameplayHelper::SpawnVfx("item_landing", item.World().Apply({0, -_tile->size.y * half}), *item.Parent(),
                             seconds);
    if (isRare) {
        GameplayHelper::SpawnVfx(_rarity == RarityEnum::RARE ? "gain_rare" : "gain_epic",
                                 item.WorldPosition(), *item.Parent(), seconds);
    }
    AudioUtils::PlayUISound(isRare ? AudioClipName::receive_reward : AudioClipName::put_item).Forget();
}

void ItemLook::Hurry() {
    if (!_flight.IsRunning()) return;
    if (_streak->IsActiveSelf()) Land();
    Rest();
}
