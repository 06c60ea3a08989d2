#include "engine/page_memory.h"

#include <filesystem>

#include "engine/folders.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

class PageMemoryTest : public EngineTest {
public:
    static constexpr int WIDTH = 270, HEIGHT = 480;

    // Draws a part of a page over the whole window, slightly turned and resized.
    static DrawList Show(int page, float top, float bottom) {
        DrawList list;
        list.SetView({1, 0, 0, -1, 0, HEIGHT}, -1);
        PagePart part{page, 0, top, 1, bottom, {-WIDTH / 2.0f, -HEIGHT / 2.0f, WIDTH, HEIGHT}};
        list.AddPart(part, Placement::From({WIDTH / 2.0f, HEIGHT / 2.0f}, 10, {1.1f, 1.1f}), Color());
        return list;
    }
    static std::vector<uint32_t> Draw(PageMemory& memory, const DrawList& list) {
        std::vector<uint32_t> pixels(size_t{WIDTH} * HEIGHT);
        Pixels window{pixels.data(), WIDTH, HEIGHT};
        DrawPixels(list, window, memory.Prepare(list, window));
        return pixels;
    }
    static int FindPage(std::string_view family) {
        const std::vector<Page>& pages = Single<AssetStorage>().Pages();
        auto isIt = [&](const Page& page) { return page.file.find(family) != page.file.npos; };
        return static_cast<int>(std::ranges::find_if(pages, isIt) - pages.begin());
    }
};

// Pixels that were given back to the system look the same when they are read again.
TEST_F(PageMemoryTest, PicturesAreTheSameWithLittleMemory) {
    constexpr size_t one = 1;  // less than one strip: nothing stays in memory after its frame
    PageMemory large, small(one);
    for (const char* family : {"/icons_", "/actors_", "/icons_"}) {
        int page = FindPage(family);
        for (auto [top, bottom] : {std::pair(0.0f, 1.0f), {0.3f, 0.31f}, {0.99f, 1.0f}, {0.5f, 0.2f}}) {
            DrawList list = Show(page, top, bottom);
            EXPECT_EQ(Draw(large, list), Draw(small, list)) << family << top;
        }
    }
}

TEST_F(PageMemoryTest, ADamagedPageIsBrightAndLoggedOnce) {
    TemporaryFolder folder;
    folder.Write("atlas/full.txt", "page 0 some.page 64 300\n");
    folder.Write("atlas/some.page", std::string("\4\0\0\0\4\0\0\0", 8) + "nonsense");
    Single<Folders>().content = folder.path;
    CapturedLog log;
    PageMemory memory;
    DrawList list = Show(0, 0, 0.1f);
    constexpr uint32_t pink = 0xffff40c0;
    for (int frame = 0; frame < 2; ++frame) EXPECT_EQ(Draw(memory, list)[WIDTH * HEIGHT / 2], pink);
    EXPECT_EQ(log.Text(), folder.path + "/atlas/some.page is damaged");
}

}
