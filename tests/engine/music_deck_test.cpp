#include "engine/music_deck.h"

#include "engine/asset_storage.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

class MusicDeckTest : public EngineTest {
public:
    static constexpr size_t SECOND = size_t{SoundFile::FREQUENCY} * 2;

    static const std::string& File(const char* name) { return Single<AssetStorage>().FindSound(name); }
    // Reads as much at a time as a device does.
    std::vector<float> Hear(double seconds) {
        std::vector<float> heard(static_cast<size_t>(seconds * SoundFile::FREQUENCY) * 2);
        for (std::span<float> left = heard; !left.empty();) {
            size_t portion = std::min<size_t>(left.size(), 2048);
            deck.AddTo(left.first(portion));
            left = left.subspan(portion);
        }
        return heard;
    }
    static bool IsSilent(const std::vector<float>& samples) {
        return std::ranges::all_of(samples, [](float sample) { return sample == 0; });
    }
    static std::vector<float> Part(const std::vector<float>& whole, size_t first, size_t count) {
        auto start = whole.begin() + static_cast<ptrdiff_t>(first);
        return {start, start + static_cast<ptrdiff_t>(count)};
    }

    MusicDeck deck;
};

// A loop must leave no gap, and lose no sample.
TEST_F(MusicDeckTest, APieceRepeatsOrEnds) {
    std::vector<float> whole = SoundFile(File("popup_win")).ReadAll();
    double seconds = static_cast<double>(whole.size()) / SECOND;
    ASSERT_GT(seconds, 1);
    for (bool loops : {true, false}) {
        deck.Play(File("popup_win"), loops, 0, 0);
        std::vector<float> heard = Hear(seconds + 0.5);
        EXPECT_EQ(Part(heard, 0, whole.size()), whole);
        std::vector<float> after = Part(heard, whole.size(), SECOND / 2);
        EXPECT_EQ(after, loops ? Part(whole, 0, SECOND / 2) : std::vector<float>(SECOND / 2));
    }
}

TEST_F(MusicDeckTest, OnePieceFadesIntoTheOther) {
    deck.Play(File("popup_win"), true, 0, 0);
    Hear(0.5);
    std::vector<float> old = Part(SoundFile(File("popup_win")).ReadAll(), SECOND / 2, SECOND);
    std::vector<float> next = SoundFile(File("popup_lose")).ReadAll();
    deck.SetVolume(0.5f);
    deck.Play(File("popup_lose"), true, 0.5f, 1);
    std::vector<float> heard = Hear(1);
    for (size_t at : {SECOND / 10, SECOND / 4, SECOND / 2, SECOND * 9 / 10}) {
        float passed = static_cast<float>(at) / SECOND, shown = std::min(passed * 2, 1.0f);
        EXPECT_NEAR(heard[at], (old[at] * (1 - passed) + next[at] * shown) / 2, 0.001f) << passed;
    }
    EXPECT_THROW(deck.Play("nothing.ogg", true, 0, 0), std::runtime_error);
    EXPECT_FALSE(IsSilent(Hear(0.1))) << "a missing piece must not end the one that plays";
    deck.Stop(0.1f);
    Hear(0.11);
    EXPECT_TRUE(IsSilent(Hear(0.1)));
}

TEST_F(MusicDeckTest, ContinuesWhereItWasPaused) {
    std::vector<float> whole = SoundFile(File("popup_win")).ReadAll();
    deck.Play(File("popup_win"), true, 0, 0);
    Hear(0.5);
    deck.SetPaused(true);
    EXPECT_TRUE(IsSilent(Hear(1)));
    deck.SetPaused(false);
    EXPECT_EQ(Hear(0.1), Part(whole, SECOND / 2, SECOND / 10));
}

TEST_F(MusicDeckTest, ThrowsForAFileWithoutMusic) {
    TemporaryFolder folder;
    folder.Write("broken.ogg", "OggS and nothing more");
    EXPECT_THROW(SoundFile(folder.path + "/broken.ogg"), std::runtime_error);
}

}
