#include "engine/draw.h"

#include "base/game.h"
#include "base/log.h"
#include "engine/draw_merge.h"

void DrawList::Clear() {
    vertices.clear();
    batches.clear();
    pictures.clear();
    clips.clear();
    cleared.clear();
    _clip = -1;
    _tint = {};
}

int DrawList::AddClip(const Rect& world, int within) {
    Vector2 from = _view.Apply({world.x, world.Top()});
    Vector2 to = _view.Apply({world.Right(), world.y});
    if (within >= 0) {
        const Rect& outer = clips[within];
        from = {std::max(from.x, outer.x), std::max(from.y, outer.y)};
        to = {std::min(to.x, outer.Right()), std::min(to.y, outer.Top())};
    }
    clips.push_back({from.x, from.y, std::max(to.x - from.x, 0.0f), std::max(to.y - from.y, 0.0f)});
    return static_cast<int>(clips.size()) - 1;
}

DrawList::Batch& DrawList::BatchFor(int page, Blend blend) {
    if (!batches.empty()) {
        Batch& last = batches.back();
        if (last.page == page && last.blend == blend && last.clip == _clip && last.target == _target)
            return last;
    }
    return batches.emplace_back(Batch{page, blend, _clip, _target, vertices.size(), 0});
}

void DrawList::AddPart(const PagePart& part, const Rect& place, const Placement& world, const Color& color,
                       Blend blend) {
    if (place.width <= 0) return;
    Placement shown = _view * world;
    Vector2 bottomLeft = shown.Apply({place.x, place.y});
    Vector2 right{place.width * shown.xx, place.width * shown.xy};
    Vector2 up{place.height * shown.yx, place.height * shown.yy};
    AddQuad(part, {bottomLeft + up, bottomLeft + up + right, bottomLeft + right, bottomLeft}, color, blend);
}

void DrawList::AddQuad(const PagePart& part, const std::array<Vector2, 4>& corners, const Color& color,
                       Blend blend) {
    if (color.a * _tint.a <= 0 || part.page < 0) return;
    auto byte = [](float channel) {
        return static_cast<uint8_t>(std::clamp(channel, 0.0f, 1.0f) * 255 + 0.5f);
    };
    uint8_t r = byte(color.r * _tint.r), g = byte(color.g * _tint.g), b = byte(color.b * _tint.b),
            a = byte(color.a * _tint.a);
    const DrawVertex quad[] = {{corners[0].x, corners[0].y, r, g, b, a, part.left, part.top},
                               {corners[1].x, corners[1].y, r, g, b, a, part.right, part.top},
                               {corners[2].x, corners[2].y, r, g, b, a, part.right, part.bottom},
                               {corners[3].x, corners[3].y, r, g, b, a, part.left, part.bottom}};
    BatchFor(part.page, blend).count += 4;
    vertices.insert(vertices.end(), std::begin(quad), std::end(quad));
}

void DrawList::AddSliced(const Sprite& sprite, Vector2 size, const Placement& world, const Color& color) {
    const PagePart& fill = sprite.fill;
    auto [left, top, right, bottom] = sprite.slice;
    // Borders that make up the whole height, as in pictures with round ends, grow with the height. Borders
    // larger than `size` shrink together.
    bool hasRoundEnds = top + bottom >= sprite.size.y - 2;
    float scale = std::min({hasRoundEnds ? size.y / sprite.size.y : 1.0f,
                            size.x / std::max(left + right, 1.0f), size.y / std::max(top + bottom, 1.0f)});
    float halfX = size.x / 2, halfY = size.y / 2;
    std::array<float, 4> xs{-halfX, -halfX + left * scale, halfX - right * scale, halfX};
    std::array<float, 4> ys{halfY, halfY - top * scale, -halfY + bottom * scale, -halfY};
    // Where the borders lie on the page. The build may have cut off transparent edges, which makes the
    // borders narrower there.
    float perUnitX = (fill.right - fill.left) / fill.place.width;
    float perUnitY = (fill.bottom - fill.top) / fill.place.height;
    float trimLeft = fill.place.x + sprite.size.x / 2, trimRight = sprite.size.x / 2 - fill.place.Right();
    float trimTop = sprite.size.y / 2 - fill.place.Top(), trimBottom = fill.place.y + sprite.size.y / 2;
    std::array<float, 4> us{fill.left, fill.left + (left - trimLeft) * perUnitX,
                            fill.right - (right - trimRight) * perUnitX, fill.right};
    std::array<float, 4> vs{fill.top, fill.top + (top - trimTop) * perUnitY,
                            fill.bottom - (bottom - trimBottom) * perUnitY, fill.bottom};
    xs[0] += trimLeft * scale, xs[3] -= trimRight * scale;
    ys[0] -= trimTop * scale, ys[3] += trimBottom * scale;
    // Neighbouring quads use exactly the same corners. Otherwise a pixel sometimes falls between them, and a
    // line flickers through the panel.
    Placement shown = _view * world;
    std::array<std::array<Vector2, 4>, 4> corners;
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column) {
            corners[row][column] = shown.Apply({xs[column], ys[row]});
        }
    }
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            if (xs[column + 1] <= xs[column] || ys[row] <= ys[row + 1]) continue;
            AddQuad({fill.page, us[column], vs[row], us[column + 1], vs[row + 1], {}},
                    {corners[row][column], corners[row][column + 1], corners[row + 1][column + 1],
                     corners[row + 1][column]},
                    color, Blend::Normal);
        }
    }
}

void SpriteView::Bind() {
    if (!_picture.empty()) SetSprite(_picture);
}

void SpriteView::SetBox(const Rect& box) {
    size = {box.width, box.height};
    middle = box.Center();
}

void SpriteView::Draw(DrawList& list) const {
    if (!sprite) return;
    Placement world = GetObject().World();
    if (middle != Vector2()) world = world * Placement{1, 0, 0, 1, middle.x, middle.y};
    if (flipX) world = world * Placement{-1, 0, 0, 1, 0, 0};
    if (size != Vector2() && sprite->IsSliced()) {
        list.AddSliced(*sprite, size, world, color);
        return;
    }
    if (size != Vector2()) {
        Vector2 scale{size.x / sprite->size.x, size.y / sprite->size.y};
        if (!stretch) scale.x = scale.y = std::min(scale.x, scale.y);
        world = world * Placement{scale.x, 0, 0, scale.y, 0, 0};
    }
    if (sprite->ink) list.AddPart(*sprite->ink, world, INK.WithAlpha(color.a));
    list.AddPart(sprite->fill, world, color, blend);
    if (flash <= 0) return;
    if (sprite->ink) {
        list.AddPart(*sprite->ink, world, Color{1, 1, 1, color.a * flash});
    } else {
        list.AddPart(sprite->fill, world, Color{1, 1, 1, color.a * flash}, Blend::Add);
    }
}

// ---- cameras ----

void Screen::SetPixels(int width, int height) {
    _pixelWidth = std::max(width, 1);
    _pixelHeight = std::max(height, 1);
    _pixelsPerUnit =
        std::min(static_cast<float>(_pixelWidth) / WIDTH, static_cast<float>(_pixelHeight) / SHORTEST);
}

Rect Screen::Bounds() const {
    float width = static_cast<float>(_pixelWidth) / _pixelsPerUnit;
    return {(WIDTH - width) / 2, 0, width, Height()};
}

Placement Screen::ToPixels() const {
    return {_pixelsPerUnit,
            0,
            0,
            -_pixelsPerUnit,
            -Bounds().x * _pixelsPerUnit,
            static_cast<float>(_pixelHeight)};
}

void Camera::Created() {
    if (pictureSize == Vector2()) return;
    int width = static_cast<int>(pictureSize.x), height = static_cast<int>(pictureSize.y);
    Sprite picture;
    picture.fill = {Single<AssetStorage>().TakeDrawnPage(width, height), 0, 0, 1, 1, {}};
    picture.fill.place = {-pictureSize.x / 2, -pictureSize.y / 2, pictureSize.x, pictureSize.y};
    picture.size = pictureSize;
    _picture = picture;
}

void Camera::Enabled() {
    auto& cameras = Single<Painter>()._cameras;
    cameras.insert(std::ranges::upper_bound(cameras, order, {}, &Camera::order), this);
}

void Camera::Disabled() { std::erase(Single<Painter>()._cameras, this); }

void Camera::Destroyed() {
    if (_picture) Single<AssetStorage>().ReturnDrawnPage(_picture->fill.page);
}

Placement Camera::View() const {
    const Screen& screen = Single<Screen>();
    if (height <= 0 && !_picture) return screen.ToPixels();
    Vector2 pixels =
        _picture ? pictureSize
                 : Vector2{static_cast<float>(screen.PixelWidth()), static_cast<float>(screen.PixelHeight())};
    float scale = pixels.y / std::max(height, 0.001f);
    Vector2 middle = GetObject().WorldPosition();
    return {scale, 0, 0, -scale, pixels.x / 2 - middle.x * scale, pixels.y / 2 + middle.y * scale};
}

Vector2 Camera::WorldToScreen(Vector2 world) const {
    return Single<Screen>().ToPixels().Inverse().Apply(View().Apply(world));
}

Vector2 Camera::ScreenToWorld(Vector2 screen) const {
    return View().Inverse().Apply(Single<Screen>().ToPixels().Apply(screen));
}

// ---- painting ----

const DrawList& Painter::Paint() {
    _list.Clear();
    for (const Camera* camera : _cameras) PaintCamera(*camera);
    Single<DrawMerge>().Apply(_list);
    return _list;
}

void Painter::PaintCamera(const Camera& camera) {
    int target = camera.Picture() ? camera.Picture()->fill.page : -1;
    if (target >= 0 || camera.ground.a > 0) _list.cleared.emplace_back(target, camera.ground);
    _list.SetView(camera.View(), target);
    _items.clear();
    Collect(camera.Branch(), {});
    auto place = [](const Item& item) { return std::pair(item.order, item.sequence); };
    if (!std::ranges::is_sorted(_items, {}, place)) std::ranges::sort(_items, {}, place);
    for (const Item& item : _items) {
        _list.BeginPicture();
        _list.SetClip(item.clip);
        _list.SetTint({1, 1, 1, item.alpha});
        Guarded([&] { item.drawable->Draw(_list); });
    }
    _list.SetClip(-1);
    _list.SetTint({});
}

void Painter::Collect(const Object& object, State state) {
    if (!object.IsActive()) return;
    if (const DrawGroup* group = object.GetDrawGroup()) {
        state.alpha *= group->alpha * group->presence;
        if (state.alpha <= 0) return;
        if (group->hasOrder) state.order = group->order;
        if (group->clips) state.clip = _list.AddClip(object.World().Around(group->clipBox), state.clip);
    }
    if (const Drawable* drawable = object.GetDrawable(); drawable && drawable->IsRunning()) {
        _items.push_back({drawable, state.order, static_cast<int>(_items.size()), state.clip, state.alpha});
    }
    for (const auto& child : object.Children()) Collect(*child, state);
}
