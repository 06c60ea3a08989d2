#include "engine/draw_merge.h"

#include <random>

#include "tests/engine/engine_fixture.h"

namespace {

// Creates pictures of a few quads each, all over the window and from three pages. `u` identifies a quad.
DrawList RandomList(std::mt19937& random) {
    auto below = [&](int end) { return static_cast<int>(random() % end); };
    const Screen& screen = Single<Screen>();
    DrawList list;
    for (int picture = 0; picture < 60; ++picture) {
        list.BeginPicture();
        list.SetClip(below(8) ? -1 : list.AddClip({100, 100, 500, 900}));
        PagePart part{.page = below(3), .place = {0, 0, 20.0f + below(150), 20.0f + below(150)}};
        Placement place{1,
                        0,
                        0,
                        1,
                        static_cast<float>(below(screen.PixelWidth())),
                        static_cast<float>(below(screen.PixelHeight()))};
        for (int quad = below(4); quad >= 0; --quad, place.x += 15) {
            part.left = static_cast<float>(list.vertices.size());
            list.AddPart(part, place, {});
        }
    }
    return list;
}

// Returns the visible part of each quad.
std::vector<std::pair<float, Rect>> QuadsOf(const DrawList& list) {
    std::vector<std::pair<float, Rect>> quads;
    for (const DrawList::Batch& batch : list.batches) {
        Rect clip = batch.clip < 0 ? Rect{-1e6f, -1e6f, 2e6f, 2e6f} : list.clips[batch.clip];
        for (size_t first = batch.first; first < batch.first + batch.count; first += 4) {
            const DrawVertex &corner = list.vertices[first], &opposite = list.vertices[first + 2];
            float left = std::max(corner.x, clip.x), right = std::min(opposite.x, clip.Right());
            float top = std::max(corner.y, clip.y), bottom = std::min(opposite.y, clip.Top());
            quads.push_back({corner.u, {left, top, right - left, bottom - top}});
        }
    }
    return quads;
}

}

class DrawMergeTest : public EngineTest {};

TEST_F(DrawMergeTest, OverlappingQuadsKeepTheirOrder) {
    std::mt19937 random(7);
    for (int round = 0; round < 50; ++round) {
        DrawList list = RandomList(random);
        size_t batches = list.batches.size();
        auto before = QuadsOf(list);
        DrawMerge().Apply(list);
        EXPECT_LT(list.batches.size(), batches);
        std::map<float, size_t> after;
        for (const auto& [name, place] : QuadsOf(list)) after.emplace(name, after.size());
        ASSERT_EQ(after.size(), before.size());
        for (size_t upper = 0; upper < before.size(); ++upper) {
            for (size_t lower = 0; lower < upper; ++lower) {
                const Rect &a = before[lower].second, &b = before[upper].second;
                bool meet = std::max(a.x, b.x) < std::min(a.Right(), b.Right()) &&
                            std::max(a.y, b.y) < std::min(a.Top(), b.Top());
                if (meet) ASSERT_LT(after[before[lower].first], after[before[upper].first]);
            }
        }
    }
}
