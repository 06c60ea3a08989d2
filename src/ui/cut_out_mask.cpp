#include "ui/cut_out_mask.h"

class CutOutMask::View : public Drawable {
public:
    CutOutMask* mask = nullptr;

    void Bind() override { _plain = Single<AssetStorage>().FindSprite("ui/white"); }
    void SetHole(const std::string& picture) { _corners = Single<AssetStorage>().FindSprite(picture); }
    void Draw(DrawList& list) const override {
        if (mask->isClear) return;
        const Rect& box = mask->Box()->Box();
        Rect hole = mask->Hole();
        const Placement& world = GetObject().World();
        auto fill = [&](float left, float bottom, float right, float top) {
            if (_plain)
                list.AddPart(_plain->fill, {left, bottom, right - left, top - bottom}, world, mask->color);
        };
        fill(box.x, hole.Top(), box.Right(), box.Top());
        fill(box.x, box.y, box.Right(), hole.y);
        fill(box.x, hole.y, hole.x, hole.Top());
        fill(hole.Right(), hole.y, box.Right(), hole.Top());
        Vector2 middle = hole.Center();
        if (_corners && hole.width > 0) {
            list.AddSliced(*_corners, {hole.width, hole.height},
                           world * Placement{1, 0, 0, 1, middle.x, middle.y}, mask->color);
        }
    }

private:
    const Sprite* _plain = nullptr;
    const Sprite* _corners = nullptr;
};

void CutOutMask::Bind() {
    TouchTarget::Bind();
    View& view = GetObject().Add<View>();
    view.mask = this;
    view.SetHole(hole);
}

Rect CutOutMask::Hole() const {
    const UiRect* target = _target.Get();
    if (!target || !target->GetObject().IsActive()) return {};
    Rect hole = PlaceOf(*target);
    return {hole.x - margin.x, hole.y - margin.y, hole.width + 2 * margin.x, hole.height + 2 * margin.y};
}

Rect CutOutMask::PlaceOf(const UiRect& widget) const {
    return (GetObject().World().Inverse() * widget.GetObject().World()).Around(widget.Box());
}
