#include <SDL.h>

#include "base/random.h"
#include "benchmarks/measure.h"
#include "engine/engine.h"
#include "engine/frame_loop.h"
#include "engine/page_file.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/window.h"

namespace {

constexpr int WIDTH = 540, HEIGHT = 960;

// 2,000 pictures, 200 texts and 500 running tweens on one screen.
void FillScene() {
    Random random(3);
    Scene& scene = Single<Scene>();
    Object& world = scene.Create("world");
    scene.Create("camera", &world).Add<Camera>();
    auto place = [&] { return Vector2{random.Range(0.0f, 1080.0f), random.Range(0.0f, 1920.0f)}; };
    std::vector<const Sprite*> sprites;
    for (const auto& [name, sprite] :
         Single<AssetStorage>().FindAtlas("spriteatlas-icon_currency")->sprites) {
        sprites.push_back(&sprite);
    }
    for (int count = 0; count < 2000; ++count) {
        Object& object = scene.Create("picture", &world);
        object.SetPosition(place());
        object.SetScale(0.5f);
        object.Add<SpriteView>().sprite = sprites[count % sprites.size()];
        if (count < 500) TweenMove(object, place(), 2).SetLoops(-1, true);
    }
    for (int count = 0; count < 200; ++count) {
        Object& object = scene.Create("text", &world);
        object.SetPosition(place());
        object.Add<TextView>().SetText(fmt::format("Gold {}", count * 37));
    }
}

// Queues the same quads directly with SDL, without the game. Its window has a single pixel, so that drawing
// them costs next to nothing.
class BareLoop {
public:
    explicit BareLoop(const DrawList& list) {
        _window = SDL_CreateWindow("bare", 0, 0, 1, 1, SDL_WINDOW_HIDDEN);
        _renderer = SDL_CreateRenderer(_window, -1, SDL_RENDERER_SOFTWARE);
        std::map<int, SDL_Texture*> textures;
        for (const DrawList::Batch& batch : list.batches) {
            SDL_Texture*& texture = textures[batch.page];
            const Page& page = Single<AssetStorage>().Pages()[batch.page];
            if (!texture) texture = MakeTexture(page);
            for (size_t first = batch.first; first < batch.first + batch.count; first += 4) {
                const DrawVertex& from = list.vertices[first];
                const DrawVertex& to = list.vertices[first + 2];
                auto width = static_cast<float>(page.width), height = static_cast<float>(page.height);
                SDL_Rect source{static_cast<int>(from.u * width), static_cast<int>(from.v * height),
                                static_cast<int>((to.u - from.u) * width),
                                static_cast<int>((to.v - from.v) * height)};
                _quads.push_back({texture, source, {from.x, from.y, to.x - from.x, to.y - from.y}});
            }
        }
    }
    ~BareLoop() {
        SDL_DestroyRenderer(_renderer);
        SDL_DestroyWindow(_window);
    }
    void Queue() {
        SDL_RenderClear(_renderer);
        for (const Quad& quad : _quads) SDL_RenderCopyF(_renderer, quad.texture, &quad.source, &quad.place);
    }
    void Present() { SDL_RenderPresent(_renderer); }

private:
    SDL_Texture* MakeTexture(const Page& page) {
        SDL_Surface* surface =
            SDL_CreateRGBSurfaceWithFormat(0, page.width, page.height, 32, SDL_PIXELFORMAT_ARGB8888);
        PageFile(page).UnpackAll(static_cast<uint32_t*>(surface->pixels));
        SDL_Texture* texture = SDL_CreateTextureFromSurface(_renderer, surface);
        SDL_FreeSurface(surface);
        return texture;
    }

    struct Quad {
        SDL_Texture* texture;
        SDL_Rect source;
        SDL_FRect place;
    };
    SDL_Window* _window;
    SDL_Renderer* _renderer;
    std::vector<Quad> _quads;
};

double Median(std::vector<double> values) {
    auto middle = values.begin() + static_cast<ptrdiff_t>(values.size() / 2);
    std::ranges::nth_element(values, middle);
    return *middle;
}

}

std::vector<Measure> MeasureFrame() {
    Game game;
    Window& window = Game::Current().Provide(
        std::make_unique<Window>(Window::Options{.width = WIDTH, .height = HEIGHT, .isHidden = true}));
    Single<AssetStorage>().ChooseDensity(Single<Screen>().PixelsPerUnit());
    StartEngine();
    FillScene();
    FrameLoop& frame = Single<FrameLoop>();
    auto queue = [&] {
        frame.Run(1 / 60.0);
        window.Draw(Single<Painter>().List());
    };
    for (int warm = 0; warm < 5; ++warm) {
        queue();
        window.Present();
    }
    int64_t before = AllocationCount();
    queue();
    int64_t allocations = AllocationCount() - before;
    window.Present();

    // On a phone, the graphics card draws the pixels. Drawing them here between two frames would empty the
    // processor's caches, which costs the game more than the bare loop, and on some processors twice as much
    // as on others. So neither draws them.
    const DrawList& list = Single<Painter>().List();
    BareLoop bare(list);
    // Measures both in turn, so that other work of the machine slows both.
    std::vector<double> bareTimes, times;
    for (int turn = 0; turn < 100; ++turn) {
        bareTimes.push_back(CpuSeconds([&] { bare.Queue(); }));
        bare.Present();
        times.push_back(CpuSeconds(queue));
    }
    return {{"frame_vs_bare", Median(times) / Median(bareTimes), 4, "times"},
            {"frame_allocations", static_cast<double>(allocations), 0, "times"},
            {"draw_calls", static_cast<double>(list.batches.size()), 100, "calls"}};
}
