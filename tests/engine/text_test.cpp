#include "engine/text.h"

#include "engine/folders.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

// Letters are 10 units wide at size 20, like blanks and signs, and have no outlines.
class TextTest : public EngineTest {
public:
    TextTest() {
        std::string index = "page 0 page.png 100 100\nfont title 20 15 5 20 0\n";
        for (int letter = 32; letter < 127; ++letter)
            index += fmt::format("glyph {} 0 0 0 10 10 0 -10 10\n", letter);
        folder.Write("atlas/full.txt", index + "kern 65 86 -2\n");
        Single<Folders>().content = folder.path;
    }
    static std::vector<int> LettersPerLine(const TextLayout& layout) {
        std::vector<int> counts;
        float y = 1e9f;
        for (const TextLayout::Letter& letter : layout.Letters()) {
            if (letter.pen.y != y) counts.push_back(0);
            y = letter.pen.y;
            ++counts.back();
        }
        return counts;
    }
    TextFormat Format(float width, float smallest = 1) {
        TextFormat format;
        format.size = 20;
        format.width = width;
        format.smallest = smallest;
        return format;
    }
    TemporaryFolder folder;
};

TEST_F(TextTest, LinesBreakAtBlanksAndLongWordsWhereTheyMust) {
    TextFormat left = Format(75);
    left.alignment = TextAlignment::left;
    EXPECT_EQ(LettersPerLine(TextLayout("aaa bbb cc", left)), (std::vector{7, 2}));
    EXPECT_EQ(LettersPerLine(TextLayout("aaa\nbbb", Format(0))), (std::vector{3, 3}));
    EXPECT_EQ(LettersPerLine(TextLayout("abcdefgh", Format(30))), (std::vector{3, 3, 2}));
    EXPECT_EQ(LettersPerLine(TextLayout("aa aaa b", Format(30))), (std::vector{2, 3, 1}));
}

TEST_F(TextTest, ANumberStaysOnTheLineOfItsUnit) {
    TextFormat left = Format(75);
    left.alignment = TextAlignment::left;
    EXPECT_EQ(LettersPerLine(TextLayout("every 8 s", left)), (std::vector{5, 3}));
    EXPECT_EQ(LettersPerLine(TextLayout("in 8 min.", left)), (std::vector{2, 6}));
    EXPECT_EQ(LettersPerLine(TextLayout("get 8 gems", left)), (std::vector{5, 4}));
}

TEST_F(TextTest, LinesHaveSimilarLengths) {
    TextLayout layout("aa bb cc dd e", Format(115));
    EXPECT_EQ(LettersPerLine(layout), (std::vector{5, 7}));
    // A box that is exactly as wide as the text gives the same lines.
    EXPECT_EQ(LettersPerLine(TextLayout("aa bb cc dd e", Format(layout.Size().x))), (std::vector{5, 7}));
    EXPECT_EQ(LettersPerLine(TextLayout("abcdefgh i", Format(85))), (std::vector{8, 1}));  // no word breaks
}

TEST_F(TextTest, AWideTextShrinksBeforeItWraps) {
    TextLayout shrunk("aaaa aaaa", Format(75, 0.75f));
    EXPECT_EQ(LettersPerLine(shrunk), (std::vector{9}));
    EXPECT_NEAR(shrunk.Size().x, 75, 0.01);
    TextLayout wrapped("aaaa aaaa aaaa", Format(75, 0.75f));
    EXPECT_EQ(LettersPerLine(wrapped), (std::vector{9, 4}));
    EXPECT_NEAR(wrapped.Letters()[0].scale, 0.75, 0.01);
}

TEST_F(TextTest, TagsSetTheColourAndSizeOfTheEnclosedText) {
    TextLayout layout("a<color=#FF0000>b<size=50%>c</size></color>d<strange>", Format(0));
    ASSERT_EQ(layout.Letters().size(), 4u + 9u);
    EXPECT_FALSE(layout.Letters()[0].color);
    EXPECT_EQ(layout.Letters()[2].color, (Color{1, 0, 0, 1}));
    EXPECT_FLOAT_EQ(layout.Letters()[2].scale, 0.5f);
    EXPECT_FALSE(layout.Letters()[3].color);
}

TEST_F(TextTest, KerningPullsLettersTogether) {
    EXPECT_FLOAT_EQ(TextLayout("AV", Format(0)).Size().x, 18);
    EXPECT_FLOAT_EQ(TextLayout("VA", Format(0)).Size().x, 20);
}

TEST_F(TextTest, BrokenAndUnknownLettersAreVisible) {
    EXPECT_EQ(FromUtf8("a\xC3\xA9\xFF\xE2\x82"), U"a\u00E9\uFFFD\uFFFD");
    EXPECT_EQ(TextLayout("\xE2\x82\xAC", Format(0)).Letters().size(), 1u);
}

}
