#pragma once
#include "base/game.h"
#include "engine/asset_storage.h"
#include "engine/template.h"

constexpr Color INK{0x2B / 255.0f, 0x1B / 255.0f, 0x3D / 255.0f, 1};

// A corner of a drawn picture, in pixels of the window, y down; laid out as SDL takes it.
struct DrawVertex {
    float x, y;
    uint8_t r, g, b, a;
    float u, v;
};

enum class Blend : uint8_t { Normal, Add };

// What a frame draws: quads in their order, those that follow each other with the same page as one batch.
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
    std::vector<size_t> pictures;                // where each begins among the vertices
    std::vector<Rect> clips;                     // in pixels of the target, y down
    std::vector<std::pair<int, Color>> cleared;  // targets and their ground, to be cleared first

    void Clear();
    void BeginPicture() { pictures.push_back(vertices.size()); }

    // How the world's points become pixels, for everything that follows.
    void SetView(const Placement& view, int target) {
        _view = view;
        _target = target;
    }
    void SetClip(int clip) { _clip = clip; }
    // Nothing shows outside the rectangle, nor outside the clip that it lies in.
    int AddClip(const Rect& world, int within = -1);
    // Everything that follows is tinted with it.
    void SetTint(const Color& tint) { _tint = tint; }

    // The part, stretched over a rectangle around the object's origin.
    void AddPart(const PagePart& part, const Rect& place, const Placement& world, const Color& color,
                 Blend blend = Blend::Normal);
    void AddPart(const PagePart& part, const Placement& world, const Color& color,
                 Blend blend = Blend::Normal) {
        AddPart(part, part.place, world, color, blend);
    }
    // Corners keep their size, edges and middle stretch.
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

// Something to see. An object has at most one; children are drawn over their parents, later ones over
// earlier.
class Drawable : public Component {
public:
    Color color;
    virtual void Draw(DrawList& list) const = 0;

    // For layouts: how large it is by itself, in a box of this width or freely for 0, and the box that it
    // gets.
    virtual Vector2 OwnSize(float width) { return {}; }
    virtual void SetBox(const Rect& box) {}
};

// A picture, centred on its object unless a layout places it.
class SpriteView : public Drawable {
public:
    const Sprite* sprite = nullptr;
    // {0, 0} is the picture's own. Sliced pictures fill it and keep their borders, others fit into it.
    Vector2 size;
    Vector2 middle;
    bool stretch = false;  // fills the size whatever that does to the picture
    bool flipX = false;
    float flash = 0;  // 0 to 1: how white it is, for a moment after a hit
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

// Order, transparency, clipping and touch of a whole branch.
class DrawGroup : public Component {
public:
    bool hasOrder = false;
    int order = 0;  // among all groups with an order; 0 is where everything else stands
    float alpha = 1;
    float presence = 1;    // what a window in front of it leaves of it
    bool canTouch = true;  // else fingers go through all of it
    bool clips = false;    // nothing shows, or can be touched, outside the box around the object
    Rect clipBox;          // set by the layout

    FIELDS(hasOrder, order, alpha, canTouch, clips)
};

// Shows a branch of the tree, from where its own object stands.
class Camera : public Component {
public:
    OptionalPart<Object> shows;  // the parent's branch without one
    float height = 0;  // units that fit into the picture from bottom to top; 0 shows units of the screen
    int order = 0;     // later ones draw over earlier ones
    Color ground{0, 0, 0, 0};
    // Draws into a picture of this size in pixels instead of the window: show `Picture()` somewhere else.
    Vector2 pictureSize;

    void Bind() override;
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

// Collects what all cameras see. Whoever has a window hands the list to it.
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

// The window's surface in units of the reference screen: always 1080 wide for the game, y up from the bottom.
// Windows wider than 9:16 show more on both sides, so that x starts below 0.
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
    // Units to pixels, y down.
    Placement ToPixels() const;

    // Units that a camera hole takes at the top, and the system's gestures at the bottom.
    float topInset = 0;
    float bottomInset = 0;

private:
    int _pixelWidth = 1080;
    int _pixelHeight = 1920;
    float _pixelsPerUnit = 1;
};
