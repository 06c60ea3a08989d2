#pragma once
#include "base/enum_text.h"
#include "engine/draw.h"

// Where a rectangle is held in its parent.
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

// The rectangle of a widget. The layout computes it once a frame, from the parent's, and moves the object
// only when something about it has changed, so that tweens of the object survive.
//
//   "Rect": { "anchor": "TopLeft", "position": [24, -24], "size": [140, 140] }
//
// A size of 0 is that of the content: of the text, the picture, the row. Where the anchors stretch, the size
// is what the rectangle has more than the parent: -48 leaves 24 on both sides.
class UiRect final : public Component {
public:
    // Shares of the parent, 0 to 1 from its lower left corner.
    Vector2 anchorMin{0.5f, 0.5f};
    Vector2 anchorMax{0.5f, 0.5f};
    Vector2 pivot{0.5f, 0.5f};  // the object's own place in the rectangle; it turns and grows around it
    Vector2 position;           // of the pivot, from the anchors; in a row, from the place it got there
    Vector2 size;
    float grow = 0;            // in a row or column: its share of the space that the others leave
    bool isFree = false;       // stands where its anchors hold it, also in a row
    bool isPlaced = false;     // stays where somebody has put its object; the layout gives it just its size
    bool fillsScreen = false;  // everything that can be seen, also beside the 1080 units of the game
    bool isSafe = false;       // keeps clear of a camera hole above and of gestures below

    void SetAnchor(AnchorPreset preset);

    // As the last layout has left it. Movements of the object start from its place.
    Vector2 RestingPlace() const { return _place.value_or(GetObject().Position()); }
    const Rect& Box() const { return _box; }  // around the object's place
    Rect WorldBox() const { return GetObject().World().Around(_box); }
    float Width() const { return _box.width; }
    float Height() const { return _box.height; }

    void Bind() override;

    // For the layout and its arrangers: the size it would like to have in a parent of this size, and its
    // place there, by its anchors or by its lower left corner. With a given width it asks only how high it
    // gets.
    Vector2 WantedSize(Vector2 parent, float givenWidth = 0) const;
    void Place(const Rect& parent);
    void PlaceAt(Vector2 corner, Vector2 size);
    // Texts without a size of their own give way where a row is too short.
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
    Vector2 _ownPivot{-1, -1};  // the anchor's own where it is not given
    Rect _box;
    std::optional<Vector2> _place;    // where the last layout has put the object
    const Object* _parent = nullptr;  // and in whom
    Drawable* _drawable = nullptr;
    bool _isText = false;
    DrawGroup* _group = nullptr;
    Arranger* _arranger = nullptr;
};

// Puts the rectangles of its children into some order.
class Arranger : public Component {
public:
    virtual Vector2 ContentSize(Vector2 space) const = 0;  // space is 0 where it is not known yet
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

// The outermost rectangle of a screenful of widgets: the 1080 units of the game, however wide the window is.
class UiRoot : public Component {
public:
    void Bind() override;
    void Destroyed() override;
};

// Something whose content depends on the place that it got, like a list that shows as many rows as fit.
class LayoutFollower {
public:
    virtual ~LayoutFollower() = default;
    // After each layout: true when it has changed something that needs its place in the same frame.
    virtual bool FollowLayout() = 0;
};

// Once a frame, before drawing. Who has just built something and needs its places now calls it, too.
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
    std::vector<LayoutFollower*> _followers;  // null for those who have left
    bool _isCalling = false;
};
