#pragma once
#include "ui/label.h"
#include "ui/touch.h"

// A part of a text. The indices count bytes.
struct LinkTagIndices {
    int StartIndex = 0;
    int EndIndex = 0;
    std::string Context;
    bool operator==(const LinkTagIndices&) const = default;
};

// Finds the words between colour tags.
class TextDetectCharacterHelper {
public:
    // Returns the word at this point of the screen.
    static std::optional<std::string> FindLinkInTouchText(const Label& text, Vector2 screenPoint);
    // Returns all words with their tags. `EndIndex` is the last byte of the closing tag.
    static std::vector<LinkTagIndices> ExtractLinkTagIndices(std::string_view input);
    // Returns the first word, or the whole input if there are no tags.
    static std::string ExtractContentBetweenLinkTags(std::string_view input);
    static std::optional<std::string> IsIndexInsideLinkTag(int index, std::span<const LinkTagIndices> tags);
    // Returns the places of the words without their tags. `EndIndex` is the byte after the word. If a word
    // also stands between tags, that place is used. Missing words are left out.
    static std::vector<LinkTagIndices> GetLinkPosition(std::string_view input,
                                                       std::span<const std::string> words);
};

struct ClickableTextDescriptionMessage {
    int Id = 0;
    std::string Content;
    std::map<std::string, int> TextClickableMapping;  // from a word to the id that it stands for
};

// A text in which coloured words are underlined and can be tapped.
class ClickableText : public TouchTarget {
public:
    Part<Label> textTarget;

    // `action` gets the id of the message and the id that the word stands for.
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
