#pragma once
#include "ui/label.h"
#include "ui/touch.h"

// A place in a text, in bytes.
struct LinkTagIndices {
    int StartIndex = 0;
    int EndIndex = 0;
    std::string Context;
    bool operator==(const LinkTagIndices&) const = default;
};

// Finds the words that stand between colour tags.
class TextDetectCharacterHelper {
public:
    // The word under a point of the screen.
    static std::optional<std::string> FindLinkInTouchText(const Label& text, Vector2 screenPoint);
    // All of them with their tags; the last byte belongs to it.
    static std::vector<LinkTagIndices> ExtractLinkTagIndices(std::string_view input);
    // Of the first one; the whole input without any.
    static std::string ExtractContentBetweenLinkTags(std::string_view input);
    static std::optional<std::string> IsIndexInsideLinkTag(int index, std::span<const LinkTagIndices> tags);
    // Where the words themselves stand, up to the byte behind them: between tags if possible. Words that the
    // text lacks are left out.
    static std::vector<LinkTagIndices> GetLinkPosition(std::string_view input,
                                                       std::span<const std::string> words);
};

struct ClickableTextDescriptionMessage {
    int Id = 0;
    std::string Content;
    std::map<std::string, int> TextClickableMapping;  // from a word to what it stands for
};

// A text in which coloured words are underlined and can be tapped.
class ClickableText : public TouchTarget {
public:
    Part<Label> textTarget;

    // The call gets the message's id and what the word stands for.
    void InitData(ClickableTextDescriptionMessage message, std::function<void(int, int)> action);

    void Enabled() override { UnderlineSoon(); }
    void Click(const PointerEvent& event) override;

    FIELDS(textTarget)

private:
    void UnderlineSoon();
    void Underline();
    void AddLine(const Rect& word);

    ClickableTextDescriptionMessage _message;
    std::function<void(int, int)> _onClickAction;
    std::vector<UiRect*> _allLines;
};
