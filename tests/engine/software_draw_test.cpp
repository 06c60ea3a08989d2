#include "engine/software_draw.h"

#include "tests/engine/engine_fixture.h"

namespace {

struct Canvas {
    Canvas(int width, int height, uint32_t pixel = 0)
        : memory(static_cast<size_t>(width) * height, pixel), pixels{memory.data(), width, height} {}
    std::vector<uint32_t> memory;
    Pixels pixels;
};

// Each pixel inside a panel belongs to exactly one of its nine parts, however the panel is turned and
// stretched.
TEST(SoftwareDraw, PartsOfAPanelLeaveNoGapAndDoNotOverlap) {
    constexpr uint32_t one = 0xff000001;
    Canvas page(8, 8, one), window(200, 200);
    Sprite sprite;
    sprite.fill = {0, 0, 0, 1, 1, {-10, -10, 20, 20}};
    sprite.size = {20, 20};
    sprite.slice = {5, 5, 5, 5};
    for (int step = 0; step < 60; ++step) {
        auto part = static_cast<float>(step);
        float scale = 0.7f + 0.007f * part, degrees = step % 3 == 0 ? 0 : part * 7.3f;
        DrawList list;
        list.SetView({1, 0, 0, -1, 0, 200}, -1);
        Placement place = Placement::From({100.5f, 100}, degrees, {scale, scale});
        list.AddSliced(sprite, {101, 63}, place, Color());
        for (DrawList::Batch& batch : list.batches) batch.blend = Blend::Add;
        DrawPixels(list, window.pixels, {&page.pixels, 1});
        for (int y = 0; y < 200; ++y) {
            for (int x = 0; x < 200; ++x) {
                auto pixel = Vector2{static_cast<float>(x) + 0.5f, 199.5f - static_cast<float>(y)};
                Vector2 inside = place.Inverse().Apply(pixel);
                if (std::abs(inside.x) > 49.5f || std::abs(inside.y) > 30.5f) continue;
                ASSERT_EQ(window.pixels.Row(y)[x], one) << x << ", " << y << " in step " << step;
            }
        }
    }
}

TEST(SoftwareDraw, MixesColours) {
    struct Case {
        const char* name;
        uint32_t below, above;
        Color tint;
        Blend blend;
        uint32_t result;
    };
    const Case cases[] = {
        {"covered", 0xff102030, 0xff405060, {}, Blend::Normal, 0xff405060},
        {"nothing above", 0xff102030, 0x00ffffff, {}, Blend::Normal, 0xff102030},
        {"half, on a clear ground", 0x00000000, 0x80ffffff, {}, Blend::Normal, 0x80808080},
        {"tinted", 0xff000000, 0xffffff80, {0, 1, 0.5f, 1}, Blend::Normal, 0xff00ff40},
        {"faded", 0xff000000, 0xffffffff, {1, 1, 1, 0.5f}, Blend::Normal, 0xff808080},
        {"added, up to white", 0x80f01020, 0xff204060, {}, Blend::Add, 0x80ff5080},
    };
    for (const Case& colours : cases) {
        for (int width : {2, 71}) {  // long rows of one colour are filled in a faster way
            Canvas page(1, 1, colours.above), drawn(width, 2, colours.below), window(1, 1);
            DrawList list;
            list.SetView({}, 1);
            PagePart part{0, 0, 0, 1, 1, {0, 0, static_cast<float>(width), 2}};
            list.AddPart(part, {}, colours.tint, colours.blend);
            std::array pages{page.pixels, drawn.pixels};
            DrawPixels(list, window.pixels, pages);
            EXPECT_THAT(drawn.memory, testing::Each(colours.result)) << colours.name;
        }
    }
}

// One half of the page is black, the other is white. Upright, each pixel shows one of them.
TEST(SoftwareDraw, TurnedPicturesPassSoftlyFromColourToColour) {
    constexpr uint32_t black = 0xff000000, white = 0xffffffff;
    Canvas page(16, 16, black);
    for (int y = 0; y < 16; ++y) std::fill_n(page.pixels.Row(y) + 8, 8, white);
    for (float degrees : {0.0f, 20.0f}) {
        Canvas window(16, 16);
        DrawList list;
        list.SetView({1, 0, 0, -1, 0, 16}, -1);
        list.AddPart({0, 0, 0, 1, 1, {-8, -8, 16, 16}}, Placement::From({8, 8}, degrees, {1, 1}), Color());
        DrawPixels(list, window.pixels, {&page.pixels, 1});
        auto isBetween = [](uint32_t pixel) { return pixel != black && pixel != white; };
        EXPECT_EQ(std::ranges::any_of(window.memory, isBetween), degrees > 0);
    }
}

// Only tiles that have changed are drawn again. The result must look like a new window.
TEST(SoftwareDraw, DrawsWhateverHasChanged) {
    constexpr int width = 100, height = 60, cameraPage = 2;
    struct Scene {
        Vector2 place{40, 30};
        Color tint, ground{0, 0.5f, 0, 1}, seenByCamera;
        int page = 0;
        Blend blend = Blend::Normal;
        Rect clip{0, 0, width, height};
    };
    Canvas first(4, 4, 0xff808080), second(4, 4, 0xff204060), third(4, 4);
    const std::array pages{first.pixels, second.pixels, third.pixels};
    auto draw = [&](const Scene& scene, Canvas& window, TileHashes* shown) {
        DrawList list;
        list.cleared.emplace_back(-1, scene.ground);
        list.SetView({}, cameraPage);
        list.AddPart({0, 0, 0, 1, 1, {0, 0, 4, 4}}, {}, scene.seenByCamera);
        list.SetView({1, 0, 0, -1, 0, height}, -1);
        list.AddPart({cameraPage, 0, 0, 1, 1, {70, 40, 20, 10}}, {}, Color());
        list.SetClip(list.AddClip(scene.clip));
        list.AddPart({scene.page, 0, 0, 1, 1, {-15, -15, 30, 30}}, Placement::From(scene.place, 0, {1, 1}),
                     scene.tint, scene.blend);
        DrawPixels(list, window.pixels, pages, shown);
    };
    const std::pair<const char*, std::function<void(Scene&)>> changes[] = {
        {"place", [](Scene& scene) { scene.place.x += 1; }},
        {"tint", [](Scene& scene) { scene.tint.g = 0.9f; }},
        {"page", [](Scene& scene) { scene.page = 1; }},
        {"blend", [](Scene& scene) { scene.blend = Blend::Add; }},
        {"clip", [](Scene& scene) { scene.clip.width = 50; }},
        {"ground", [](Scene& scene) { scene.ground.r = 1; }},
        {"a camera's picture", [](Scene& scene) { scene.seenByCamera.b = 0; }},
    };
    for (const auto& [name, change] : changes) {
        Canvas window(width, height), whole(width, height);
        TileHashes shown;
        Scene scene;
        draw(scene, window, &shown);
        std::vector<uint32_t> before = window.memory;
        change(scene);
        draw(scene, window, &shown);
        draw(scene, whole, nullptr);
        EXPECT_TRUE(window.memory != before) << name;
        EXPECT_TRUE(window.memory == whole.memory) << name;

        constexpr uint32_t untouched = 1;
        std::ranges::fill(window.memory, untouched);
        draw(scene, window, &shown);
        EXPECT_THAT(window.memory, testing::Each(untouched)) << name;
    }
}

}
