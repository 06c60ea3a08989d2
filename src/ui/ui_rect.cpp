#include "ui/ui_rect.h"

#include "base/log.h"
#include "engine/text.h"

void UiRect::SetAnchor(AnchorPreset preset) {
    constexpr float low = 0, half = 0.5f, high = 1;
    auto point = [&](float x, float y) { anchorMin = anchorMax = pivot = {x, y}; };
    auto stretch = [&](Vector2 from, Vector2 to) {
        anchorMin = from;
        anchorMax = to;
    };
    switch (preset) {
        case AnchorPreset::TopLeft: return point(low, high);
        case AnchorPreset::TopCenter: return point(half, high);
        case AnchorPreset::TopRight: return point(high, high);
        case AnchorPreset::MiddleLeft: return point(low, half);
        case AnchorPreset::MiddleCenter: return point(half, half);
        case AnchorPreset::MiddleRight: return point(high, half);
        case AnchorPreset::BottomLeft: return point(low, low);
        case AnchorPreset::BottomCenter: return point(half, low);
        case AnchorPreset::BottomRight: return point(high, low);
        case AnchorPreset::StretchLeft: return stretch({low, low}, {low, high});
        case AnchorPreset::StretchCenter: return stretch({half, low}, {half, high});
        case AnchorPreset::StretchRight: return stretch({high, low}, {high, high});
        case AnchorPreset::StretchTop: return stretch({low, high}, {high, high});
        case AnchorPreset::StretchMiddle: return stretch({low, half}, {high, half});
        case AnchorPreset::StretchBottom: return stretch({low, low}, {high, low});
        case AnchorPreset::StretchAll: return stretch({low, low}, {high, high});
    }
}

void UiRect::Bind() {
    SetAnchor(_anchor);
    // A rectangle that stretches along one side has its pivot on that side.
    if (_anchor >= AnchorPreset::StretchLeft && _anchor < AnchorPreset::StretchAll) {
        pivot = {anchorMin.x == anchorMax.x ? anchorMin.x : 0.5f,
                 anchorMin.y == anchorMax.y ? anchorMin.y : 0.5f};
    }
    if (_ownPivot.x >= 0) pivot = _ownPivot;
    _drawable = GetObject().Find<Drawable>();
    _isText = dynamic_cast<TextView*>(_drawable);
    _group = GetObject().Find<DrawGroup>();
    _arranger = GetObject().Find<Arranger>();
}

Vector2 UiRect::WantedSize(Vector2 parent, float givenWidth) const {
    if (fillsScreen) {
        Rect bounds = Single<Screen>().Bounds();
        return {bounds.width, bounds.height};
    }
    Vector2 stretched = (anchorMax - anchorMin) * parent;
    Vector2 wanted = stretched + size;
    if (givenWidth > 0) wanted.x = givenWidth;
    bool isOpenX = stretched.x == 0 && size.x == 0 && givenWidth <= 0;
    bool isOpenY = stretched.y == 0 && size.y == 0;
    if (!isOpenX && !isOpenY) return wanted;
    Vector2 space{isOpenX ? 0 : wanted.x, isOpenY ? 0 : wanted.y};
    Vector2 content = _arranger   ? _arranger->ContentSize(space)
                      : _drawable ? _drawable->OwnSize(space.x)
                                  : Vector2();
    return {isOpenX ? content.x : wanted.x, isOpenY ? content.y : wanted.y};
}

void UiRect::Place(const Rect& parent) {
    Rect room = parent;
    if (isSafe) {
        const Screen& screen = Single<Screen>();
        room.y += screen.bottomInset;
        room.height -= screen.bottomInset + screen.topInset;
    }
    Vector2 space{room.width, room.height};
    Vector2 anchor = anchorMin + (anchorMax - anchorMin) * pivot;
    Settle(Vector2{room.x, room.y} + anchor * space + position, WantedSize(space));
}

void UiRect::PlaceAt(Vector2 corner, Vector2 newSize) {
    Settle(corner + newSize * pivot + position, newSize);
}

void UiRect::Settle(Vector2 place, Vector2 newSize) {
    if (isPlaced) {
        _place.reset();
    } else if (place != _place || GetObject().Parent() != _parent) {
        _place = place;
        _parent = GetObject().Parent();
        GetObject().SetPosition(place);
    }
    Rect box{-pivot.x * newSize.x, -pivot.y * newSize.y, newSize.x, newSize.y};
    if (box != _box) {
        _box = box;
        if (_drawable) _drawable->SetBox(box);
        if (_group) _group->clipBox = box;
    }
    ArrangeChildren();
}

void UiRect::ArrangeChildren() const {
    if (_arranger) _arranger->Arrange(_box);
    for (const auto& child : GetObject().Children()) {
        if (!child->IsActiveSelf() || child->IsDestroyed()) continue;
        UiRect* rect = child->Find<UiRect>();
        if (rect && (!_arranger || rect->isFree || rect->isPlaced)) rect->Place(_box);
    }
}

void UiRoot::Created() { Single<UiLayout>()._roots.push_back(GetObject().Find<UiRect>()); }

void UiRoot::Destroyed() { std::erase(Single<UiLayout>()._roots, GetObject().Find<UiRect>()); }

void UiLayout::PlaceAll() const {
    Rect screen{0, 0, Screen::WIDTH, Single<Screen>().Height()};
    for (UiRect* root : _roots) {
        if (root->GetObject().IsActive()) root->Place(screen);
    }
}

bool UiLayout::CallFollowers() {
    bool hasChanged = false;
    _isCalling = true;
    std::erase(_followers, nullptr);
    // Followers may create others, which join the list, and may call Update().
    for (size_t index = 0; index < _followers.size(); ++index) {
        Guarded([&] { hasChanged |= _followers[index] && _followers[index]->FollowLayout(); });
    }
    _isCalling = false;
    return hasChanged;
}

void UiLayout::Update() {
    PlaceAll();
    constexpr int deepest = 3;  // lists within rows of lists
    for (int pass = 0; pass < deepest && !_isCalling && CallFollowers(); ++pass) PlaceAll();
}
