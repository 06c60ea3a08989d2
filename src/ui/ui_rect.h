#pragma once
#include "base/enum_text.h"
#include "engine/draw.h"

// The side, corner or middle of the parent to which a rectangle is attached.
#define ANCHOR_PRESETS(X) \
    X(TopLeft, 0) \
    X(TopCenter, 1) \
    X(TopRight, 2) \
    X(MiddleLeft, 3) \
    X(MiddleCenter, 4) \
    X(MiddleRight, 5) \
    X(BottomLeft, 6) \
    X(BottomCenter, 7) \
    X(BottomRight, 8) \
    X(StretchLeft, 9) \
    X(StretchCenter, 10) \
    X(StretchRight, 11) \
    X(StretchTop, 12) \
    X(StretchMiddle, 13) \
    X(StretchBottom, 14) \
    X(StretchAll, 15)
DEFINE_ENUM(AnchorPreset, ANCHOR_PRESETS)

class Arranger;

// The rectangle of a widget. The layout calculates it once a frame from the parent's rectangle. It moves the
// object only if the result has changed, so that tweens can move the object, too.
//
//   "Rect": { "anchor": "TopLeft", "position": [24, -24], "size": [140, 140] }
//
// A size of 0 means the size of the content: text, picture or row. Where the anchors stretch the rectangle,
// `size` is added to the parent's size: -48 leaves 24 on both sides.
class UiRect final : public Component {
public:
    // As parts of the parent, 0 to 1 from its lower left corner.
    Vector2 anchorMin{0.5f, 0.5f};
    Vector2 anchorMax{0.5f, 0.5f};
    Vector2 pivot{0.5f, 0.5f};  // the object's position in the rectangle; it turns and scales around it
    Vector2 position;           // of the pivot, from the anchors; in a row, from its place in the row
    Vector2 size;
    float grow = 0;            // in a row or column: its share of the space that is left
    bool isFree = false;       // in a row or column: follows its anchors instead
    bool isPlaced = false;     // keeps the position that code has set; the layout only sets the size
    bool fillsScreen = false;  // covers the whole window, also beside the game's 1080 units
    bool isSafe = false;       // stays clear of a camera hole at the top and gestures at the bottom

    void SetAnchor(AnchorPreset preset);

    // The object's position after the last layout. Movements of the object start from it.
    Vector2 RestingPlace() const { return _place.value_or(GetObject().Position()); }
    const Rect& Box() const { return _box; }  // relative to the object
    Rect WorldBox() const { return GetObject().World().Around(_box); }
    float Width() const { return _box.width; }
    float Height() const { return _box.height; }

    void Bind() override;

    // For the layout and arrangers. WantedSize() is the size that it needs in a parent of this size; with
    // `givenWidth` only the height is open. Place() puts it in its parent by its anchors, PlaceAt() by its
    // lower left corner.
    Vector2 WantedSize(Vector2 parent, float givenWidth = 0) const;
    void Place(const Rect& parent);
    void PlaceAt(Vector2 corner, Vector2 size);
    // Texts without a size of their own become narrower if a row is too short.
    bool GivesWay() const { return _isText && size.x == 0 && anchorMin.x == anchorMax.x; }

    template <class F>
    void Fields(F& f) {
        f(_anchor, "anchor");
        f(_ownPivot, "pivot");
        FIELD_EACH(position, size, grow, isFree, fillsScreen, isSafe)
    }

private:
    void Settle(Vector2 place, Vector2 size);
    void ArrangeChildren() const;

    AnchorPreset _anchor = AnchorPreset::MiddleCenter;
    Vector2 _ownPivot{-1, -1};  // below 0: the pivot of the anchor
    Rect _box;
    std::optional<Vector2> _place;    // where the last layout has put the object
    const Object* _parent = nullptr;  // the object's parent at that time
    Drawable* _drawable = nullptr;
    bool _isText = false;
    DrawGroup* _group = nullptr;
    Arranger* _arranger = nullptr;
};

// Base of components that arrange the rectangles of their children.
class Arranger : public Component {
public:
    virtual Vector2 ContentSize(Vector2 space) const = 0;  // 0 in `space` means: not known yet
    virtual void Arrange(const Rect& box) const = 0;

protected:
    template <class Call>
    void ForEachChild(Call call) const;
};

template <class Call>
void Arranger::ForEachChild(Call call) const {
    for (const auto& child : GetObject().Children()) {
        UiRect* rect = child->IsActiveSelf() && !child->IsDestroyed() ? child->Find<UiRect>() : nullptr;
        if (rect && !rect->isFree && !rect->isPlaced) call(*rect);
    }
}

// The outermost rectangle of a tree of widgets: as wide as the game's 1080 units, however wide the window is.
class UiRoot : public Component {
public:
    void Created() override;
    void Destroyed() override;
};

// A component whose content depends on its size, like a list that creates as many rows as fit.
class LayoutFollower {
public:
    virtual ~LayoutFollower() = default;
    // Runs after each layout. Returns true if it has changed something that needs another layout now.
    virtual bool FollowLayout() = 0;
};

// Calculates all rectangles, once a frame before drawing. Code that needs the positions of new widgets at
// once can call Update(), too.
class UiLayout {
public:
    void Update();
    const std::vector<UiRect*>& Roots() const { return _roots; }

    void Join(LayoutFollower& follower) { _followers.push_back(&follower); }
    void Leave(LayoutFollower& follower) { std::ranges::replace(_followers, &follower, nullptr); }

private:
    friend class UiRoot;
    void PlaceAll() const;
    bool CallFollowers();

    std::vector<UiRect*> _roots;
    std::vector<LayoutFollower*> _followers;  // null for followers that have left
    bool _isCalling = false;
};
