#pragma once
#include "base/game.h"
#include "engine/asset_storage.h"
#include "engine/template.h"

constexpr Color INK{0x2B / 255.0f, 0x1B / 255.0f, 0x3D / 255.0f, 1};

// A corner of a drawn picture, in pixels of the window, y down. SDL reads it in this memory layout.
struct DrawVertex {
    float x, y;
    uint8_t r, g, b, a;
    float u, v;
};

enum class Blend : uint8_t { Normal, Add };

// Everything that a frame draws, as quads in drawing order. Neighbouring quads with the same page, blending,
// clip and target form a batch.
class DrawList {
public:
    struct Batch {
        int page;
        Blend blend;
        int clip;    // index into clips, -1 for none
        int target;  // page that is drawn into, -1 for the window
        size_t first;
        size_t count;  // vertices, four for each quad
    };
    std::vector<DrawVertex> vertices;
    std::vector<Batch> batches;
    std::vector<size_t> pictures;                // first vertex of each
    std::vector<Rect> clips;                     // in pixels of the target, y down
    std::vector<std::pair<int, Color>> cleared;  // targets to clear first, and with which colour

    void Clear();
    void BeginPicture() { pictures.push_back(vertices.size()); }

    // For everything that follows: how points of the world become pixels, and the page to draw into.
    void SetView(const Placement& view, int target) {
        _view = view;
        _target = target;
    }
    void SetClip(int clip) { _clip = clip; }
    // Adds a clip for SetClip(): nothing is visible outside `world`, nor outside the clip `within`.
    int AddClip(const Rect& world, int within = -1);
    // Multiplies the colours of everything that follows.
    void SetTint(const Color& tint) { _tint = tint; }

    // Draws the part stretched over `place`, a rectangle around the object's origin.
    void AddPart(const PagePart& part, const Rect& place, const Placement& world, const Color& color,
                 Blend blend = Blend::Normal);
    void AddPart(const PagePart& part, const Placement& world, const Color& color,
                 Blend blend = Blend::Normal) {
        AddPart(part, part.place, world, color, blend);
    }
    // Keeps the size of the corners and stretches edges and middle.
    void AddSliced(const Sprite& sprite, Vector2 size, const Placement& world, const Color& color);

private:
    // Corners from the top left one clockwise, in pixels.
    void AddQuad(const PagePart& part, const std::array<Vector2, 4>& corners, const Color& color,
                 Blend blend);
    Batch& BatchFor(int page, Blend blend);

    Placement _view;
    int _target = -1;
    int _clip = -1;
    Color _tint;
};

// Base of components that draw something. An object has at most one. Children are drawn over their parent,
// later children over earlier ones.
class Drawable : public Component {
public:
    Color color;
    virtual void Draw(DrawList& list) const = 0;

    // For layouts. OwnSize() is the size that it needs in a box of this width, or without limit for 0.
    // SetBox() gives it its place.
    virtual Vector2 OwnSize(float width) { return {}; }
    virtual void SetBox(const Rect& box) {}
};

// A picture, centred on its object unless a layout places it.
class SpriteView : public Drawable {
public:
    const Sprite* sprite = nullptr;
    // {0, 0} means the picture's own size. Sliced pictures fill this size and keep their borders, others keep
    // their proportions and fit into it.
    Vector2 size;
    Vector2 middle;
    bool stretch = false;  // fills `size` without keeping the proportions
    bool flipX = false;
    float flash = 0;  // 0 to 1: how white the picture is, just after a hit
    Blend blend = Blend::Normal;

    void SetSprite(std::string_view path) { sprite = Single<AssetStorage>().FindSprite(path); }
    void Bind() override;
    void Draw(DrawList& list) const override;
    Vector2 OwnSize(float) override { return sprite ? sprite->size : Vector2(); }
    void SetBox(const Rect& box) override;

    template <class F>
    void Fields(F& f) {
        f(_picture, "picture");
        FIELD_EACH(color, size, stretch, flipX)
    }

private:
    std::string _picture;
};

// Drawing order, transparency, clipping and touch for an object and everything below it.
class DrawGroup : public Component {
public:
    bool hasOrder = false;
    int order = 0;  // larger is drawn later; objects outside such groups have 0
    float alpha = 1;
    float presence = 1;    // how visible a window in front leaves it, 0 to 1
    bool canTouch = true;  // false: touches pass through the whole branch
    bool clips = false;    // nothing is visible or can be touched outside clipBox
    Rect clipBox;          // set by the layout

    FIELDS(hasOrder, order, alpha, canTouch, clips)
};

// Draws a branch of the object tree. The middle of the view is the camera's own position.
class Camera : public Component {
public:
    OptionalPart<Object> shows;  // empty: the branch of the camera's parent
    float height = 0;            // units from bottom to top of the picture; 0 shows units of Screen
    int order = 0;               // later ones draw over earlier ones
    Color ground{0, 0, 0, 0};
    // If set, the camera draws into a picture of this many pixels instead of the window. Picture() returns it
    // for others to show.
    Vector2 pictureSize;

    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void Destroyed() override;

    Vector2 WorldToScreen(Vector2 world) const;
    Vector2 ScreenToWorld(Vector2 screen) const;
    const Sprite* Picture() const { return _picture ? &*_picture : nullptr; }
    Object& Branch() const { return shows ? *shows : *GetObject().Parent(); }
    Placement View() const;  // from the world to pixels

    FIELDS(shows, height, order, ground, pictureSize)

private:
    std::optional<Sprite> _picture;
};

// Collects what all cameras see into one list, which the window draws.
class Painter {
public:
    const DrawList& Paint();
    const DrawList& List() const { return _list; }

private:
    friend class Camera;
    struct Item {
        const Drawable* drawable;
        int order;
        int sequence;
        int clip;
        float alpha;
    };
    struct State {
        int order = 0;
        int clip = -1;
        float alpha = 1;
    };
    void PaintCamera(const Camera& camera);
    void Collect(const Object& object, State state);

    DrawList _list;
    std::vector<Item> _items;
    std::vector<Camera*> _cameras;
};

// The size of the window in units. The game is always 1080 units wide; y is 0 at the bottom and rises.
// Windows wider than 9:16 show more on both sides, where x is below 0 or above 1080.
class Screen {
public:
    static constexpr float WIDTH = 1080;
    static constexpr float SHORTEST = 1920;

    void SetPixels(int width, int height);
    int PixelWidth() const { return _pixelWidth; }
    int PixelHeight() const { return _pixelHeight; }
    float PixelsPerUnit() const { return _pixelsPerUnit; }
    float Height() const { return static_cast<float>(_pixelHeight) / _pixelsPerUnit; }
    Rect Bounds() const;  // everything that can be seen
    // From units to pixels, y down.
    Placement ToPixels() const;

    // Units to keep free: at the top for a camera hole, at the bottom for the system's gestures.
    float topInset = 0;
    float bottomInset = 0;

private:
    int _pixelWidth = 1080;
    int _pixelHeight = 1920;
    float _pixelsPerUnit = 1;
};
