#include "modes/bag/item_look.h"

#include "battle/weapons/weapon_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/assets/pool_service.h"
#include "windows/behaviours/anim_material_ui.h"

void CoolDownShade::Draw(DrawList& list) const {
    if (!sprite || fillAmount <= 0) return;
    PagePart part = sprite->fill;
    float hidden = 1 - std::min(fillAmount, 1.0f);
    part.bottom -= (part.bottom - part.top) * hidden;
    part.place.y += part.place.height * hidden;
    part.place.height *= 1 - hidden;
    list.AddPart(part, GetObject().World(), color);
}

// ---- how it looks ----

void ItemLook::Show(const GridItem& item, float cell) {
    constexpr Color rare{0.5f, 0.9f, 1, 1}, epic{0.86f, 0.73f, 1, 1};
    // The names of tiles end with their rows: "common_11-10".
    std::string rows;
    for (int index = 0; index < item.Width() * item.Height(); ++index) {
        if (index > 0 && index % item.Width() == 0) rows += '-';
        rows += item.OccupiedGridRotated()[index] ? '1' : '0';
    }
    _rarity = Single<WeaponService>().GetWeaponConfig(item.ID()).weaponRarity;
    _tile->SetSprite(fmt::format("grid/{}_{}", PathService::LowerName(_rarity), rows));
    _rays->color = _rarity == RarityEnum::EPIC ? epic : rare;
    _outline->SetSprite(fmt::format("weapon_outline/{}", item.ID()));
    _outline->GetObject().SetActive(_rarity > RarityEnum::COMMON);
    _outline->GetObject().Find<AnimMaterialUI>()->ShowAnim();
    _imageFade->sprite = _tile->sprite;
    freezeTapObj->SetSprite("grid/ice_" + rows);
    _rows = std::move(rows);

    // The diamonds lie in the first cell of the bottom row, the mark for a twin in the last cell of the top
    // row.
    auto firstOf = [&](int row, bool fromRight) {
        for (int step = 0; step < item.Width(); ++step) {
            int column = fromRight ? item.Width() - 1 - step : step;
            if (item.OccupiedGridRotated()[row * item.Width() + column]) return column;
        }
        return 0;
    };
    constexpr float diamondX = 0.24f, diamondY = 0.2f, markInset = 0.1f, half = 0.5f;
    Vector2 corner{-static_cast<float>(item.Width()) * half, -static_cast<float>(item.Height()) * half};
    float left = static_cast<float>(firstOf(item.Height() - 1, false));
    float right = static_cast<float>(firstOf(0, true) + 1);
    _levels->SetPosition((corner + Vector2{left + diamondX, diamondY}) * cell);
    mergeableEffect->SetPosition(Vector2{corner.x + right - markInset, -corner.y - markInset} * cell);
    _twinkle->SetPosition(mergeableEffect->Position());
    ShowLevel(item);
    ShowCoolDown(0);
    ShowIce(false, 0);
    Rest();
    SpawnVfx(item.ID());
}

void ItemLook::ShowLevel(const GridItem& item) {
    _image->sprite = LoadSpriteService::LoadSprite(PathService::GetSpriteInventory(item.ID(), item.level),
                                                   PathConstants::WEAPON_SPRITE_ATLAS);
    _isRefused = false;
    _rim->color = Color();
    _rim->GetObject().SetActive(item.level > 0);
    _rim->GetObject().Find<DrawGroup>()->hasOrder = false;
    if (item.level > 0) _rim->SetSprite(fmt::format("grid/rim_{}_{}", item.level + 1, _rows));
    _twinkle->SetActive(item.level > 1);
    int place = 0;
    for (const auto& diamond : _levels->Children()) diamond->SetActive(place++ <= item.level);
}

void ItemLook::ShowRefused(const GridItem& item, bool isRefused) {
    constexpr Color red{1, 0.32f, 0.28f, 1};
    if (isRefused == _isRefused) return;
    ShowLevel(item);
    _isRefused = isRefused;
    if (!isRefused) return;
    _rim->SetSprite("grid/rim_2_" + _rows);  // grey, so that it can take any colour
    _rim->color = red;
    _rim->GetObject().Find<DrawGroup>()->hasOrder = true;  // above the dragged item, which may hide all of it
    _rim->GetObject().SetActive(true);
}

void ItemLook::ShowCoolDown(float value) { _imageFade->fillAmount = value; }

void ItemLook::ShowIce(bool isFrozen, int taps) {
    freezeTapObj->GetObject().SetActive(isFrozen);
    _crack->GetObject().SetActive(taps > 0);
    if (taps > 0) _crack->SetSprite(fmt::format("grid/crack_{}", std::min(taps, 2)));
}

// Adds the effect "inventory_fx_{id}", if the weapon has one.
void ItemLook::SpawnVfx(int weaponId) {
    if (_fxItem) PoolService::Despawn(*_fxItem);
    _fxItem = nullptr;
    std::string key = fmt::format("inventory_fx_{}", weaponId);
    if (!Single<Templates>().Find(key)) return;
    _fxItem = PoolService::Spawn(PoolType::VFX, key, PosVfx->WorldPosition(), *PosVfx);
}

// ---- movements ----

void ItemLook::Rest() {
    Single<Tweens>().KillAll(GetObject());
    if (const GridItem* grown = std::exchange(_grown, nullptr)) ShowLevel(*grown);
    Shine(0);
    _other->GetObject().SetActive(false);
    _streak->SetActive(false);
    _rays->GetObject().SetActive(false);
    _group->hasOrder = false;
    GetObject().SetScale(1);
    GetObject().SetRotation(0);
    GetObject().SetPosition({});
}

void ItemLook::ShowAnimCanMerge() {
    constexpr float size = 1.15f, seconds = 0.75f;
    Rest();
    TweenScale(GetObject(), {size, size}, seconds).SetEase(Ease::linear).SetLoops(-1, true);
}

void ItemLook::ShowAnimHover() {
    constexpr float height = 15, seconds = 1.5f;
    Rest();
    TweenMoveY(GetObject(), height, seconds).SetEase(Ease::in_out_sine).SetLoops(-1, true);
}

void ItemLook::ShowAnimScale(float size) {
    constexpr float seconds = 0.25f;
    Rest();
    TweenScale(GetObject(), {size, size}, seconds).SetLoops(2, true);
}
