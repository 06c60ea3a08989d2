#include "windows/widgets/clickable_text.h"

#include "engine/scene.h"
#include "ui/extension.h"

namespace {
constexpr std::string_view OPENING = "<color=", CLOSING = "</color>";
}

std::vector<LinkTagIndices> TextDetectCharacterHelper::ExtractLinkTagIndices(std::string_view input) {
    std::vector<LinkTagIndices> tags;
    for (size_t start = input.find(OPENING); start != input.npos;) {
        size_t end = input.find(CLOSING, start);
        if (end == input.npos) break;
        end += CLOSING.size();
        tags.push_back({static_cast<int>(start), static_cast<int>(end) - 1,
                        ExtractContentBetweenLinkTags(input.substr(start, end - start))});
        start = input.find(OPENING, end);
    }
    return tags;
}

std::string TextDetectCharacterHelper::ExtractContentBetweenLinkTags(std::string_view input) {
    size_t start = input.find('>', std::min(input.find(OPENING), input.size()));
    size_t end = input.find(CLOSING, std::min(start, input.size()));
    if (end == input.npos) return std::string(input);
    return std::string(input.substr(start + 1, end - start - 1));
}

std::optional<std::string> TextDetectCharacterHelper::IsIndexInsideLinkTag(
    int index, std::span<const LinkTagIndices> tags) {
    for (const LinkTagIndices& tag : tags) {
        if (tag.StartIndex <= index && index <= tag.EndIndex) return tag.Context;
    }
    return {};
}

std::vector<LinkTagIndices> TextDetectCharacterHelper::GetLinkPosition(std::string_view input,
                                                                       std::span<const std::string> words) {
    std::vector<LinkTagIndices> positions;
    for (const std::string& word : words) {
        size_t start = input.find(fmt::format(">{}{}", word, CLOSING));
        start = start == input.npos ? input.find(word) : start + 1;
        if (start == input.npos) continue;
        positions.push_back({static_cast<int>(start), static_cast<int>(start + word.size()), word});
    }
    return positions;
}

std::optional<std::string> TextDetectCharacterHelper::FindLinkInTouchText(const Label& text,
                                                                          Vector2 screenPoint) {
    const Object& object = text.GetObject();
    Vector2 point = object.World().Inverse().Apply(screenPoint) - object.Find<UiRect>()->Box().Center();
    const TextLayout& layout = text.Layout();
    for (const TextLayout::Letter& letter : layout.Letters()) {
        if (!layout.BoxOf(letter).Contains(point)) continue;
        return IsIndexInsideLinkTag(static_cast<int>(letter.index), ExtractLinkTagIndices(text.Text()));
    }
    return {};
}

void ClickableText::InitData(ClickableTextDescriptionMessage message, std::function<void(int, int)> action) {
    _message = std::move(message);
    _onClickAction = std::move(action);
    textTarget->SetText(_message.Content);
    UnderlineSoon();
}

void ClickableText::Click(const PointerEvent& event) {
    std::optional<std::string> word =
        TextDetectCharacterHelper::FindLinkInTouchText(*textTarget, event.pressPosition);
    auto target = _message.TextClickableMapping.find(word.value_or(""));
    if (word && target != _message.TextClickableMapping.end()) _onClickAction(_message.Id, target->second);
}

// Waits, because the text gets its size from the layout first.
void ClickableText::UnderlineSoon() {
    constexpr int frames = 2;
    Extension::StartDelayMethodByFrame(*this, frames, [this] { Underline(); });
}

void ClickableText::Underline() {
    for (UiRect* line : _allLines) Extension::Hide(line);
    std::vector<std::string> words;
    for (const auto& [word, target] : _message.TextClickableMapping) words.push_back(word);
    const TextLayout& layout = textTarget->Layout();
    for (const LinkTagIndices& word : TextDetectCharacterHelper::GetLinkPosition(textTarget->Text(), words)) {
        Rect line;  // a word that wraps has one on each line
        for (const TextLayout::Letter& letter : layout.Letters()) {
            int index = static_cast<int>(letter.index);
            if (index < word.StartIndex || index >= word.EndIndex) continue;
            Rect box = layout.BoxOf(letter);
            if (box.y != line.y && line.width > 0) AddLine(std::exchange(line, Rect()));
            if (line.width == 0) line = box;
            line.width = box.Right() - line.x;
        }
        if (line.width > 0) AddLine(line);
    }
}

void ClickableText::AddLine(const Rect& word) {
    auto line =
        std::ranges::find_if(_allLines, [](UiRect* known) { return !known->GetObject().IsActiveSelf(); });
    if (line == _allLines.end()) {
        Object& object = GetObject().InScene().Create("underline", &textTarget->GetObject());
        auto& sprite = object.Add<SpriteView>();
        sprite.SetSprite("ui/white");
        sprite.stretch = true;
        sprite.color = {1, 0.92156863f, 0.015686275f, 1};
        line = _allLines.insert(line, &object.Add<UiRect>());
    }
    constexpr float thickness = 0.1f;
    (*line)->position = {word.x + word.width / 2, word.y};
    (*line)->size = {word.width, word.height * thickness};
    Extension::Show(*line);
}
