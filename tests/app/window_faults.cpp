#include "tests/app/window_faults.h"

#include "engine/text.h"
#include "ui/button.h"
#include "ui/scroll_view.h"

namespace {

Rect Shared(const Rect& one, const Rect& other) {
    float x = std::max(one.x, other.x), y = std::max(one.y, other.y);
    return {x, y, std::min(one.Right(), other.Right()) - x, std::min(one.Top(), other.Top()) - y};
}

// Boxes may overlap this much, because letters like "g" reach below their line.
constexpr float TOUCHING = 4;
bool Overlap(const Rect& one, const Rect& other) {
    Rect shared = Shared(one, other);
    return shared.width > TOUCHING && shared.height > TOUCHING;
}
bool IsWithin(const Rect& inner, const Rect& outer) {
    Rect shared = Shared(inner, outer);
    return shared.width > inner.width - TOUCHING && shared.height > inner.height - TOUCHING;
}

// Visits a window in the order in which it is painted.
class FaultFinder {
public:
    explicit FaultFinder(const Object& window) : _window(window) {
        Look(window, {.clip = Single<Screen>().Bounds()});
        for (const Shown& text : _texts) CheckText(text);
        for (const Shown& button : _buttons) {
            CheckButton(button);
            for (const Shown& text : _texts) CheckTextOnButton(text, button);
        }
        for (size_t later = 0; later < _texts.size(); ++later) {
            for (size_t earlier = 0; earlier < later; ++earlier) CheckTexts(_texts[earlier], _texts[later]);
        }
        for (size_t later = 0; later < _buttons.size(); ++later) {
            for (size_t earlier = 0; earlier < later; ++earlier)
                CheckButtons(_buttons[earlier], _buttons[later]);
        }
    }
    std::vector<std::string> faults;

private:
    struct State {
        Rect clip;
        int order = 0;
        bool isScrolled = false;  // the player can scroll to the parts that are cut off
    };
    struct Shown {
        const Object* object;
        Rect box;  // on the screen
        State state;
    };

    void Look(const Object& object, State state) {
        if (!object.IsActive()) return;
        if (const DrawGroup* group = object.GetDrawGroup()) {
            if (group->alpha <= 0) return;
            if (group->hasOrder) state.order = group->order;
            if (group->clips) {
                state.clip = Shared(state.clip, object.World().Around(group->clipBox));
                state.isScrolled = state.isScrolled || object.FindInParents<ScrollView>();
            }
        }
        const auto* text = dynamic_cast<const TextView*>(object.GetDrawable());
        if (text && text->IsRunning() && text->color.a > 0 && !text->Layout().Letters().empty()) {
            _texts.push_back({&object, BoxOf(*text), state});
        }
        const auto* button = object.Find<Button>();
        if (button && button->IsRunning()) {
            _buttons.push_back({&object, object.Find<UiRect>()->WorldBox(), state});
        }
        for (const auto& child : object.Children()) Look(*child, state);
    }

    // Returns the box around the visible letters.
    static Rect BoxOf(const TextView& text) {
        constexpr float far = 1e9f;
        Vector2 from{far, far}, to{-far, -far};
        for (const TextLayout::Letter& letter : text.Layout().Letters()) {
            Rect place = letter.glyph->fill.place;
            if (place.width <= 0) continue;
            Vector2 corner = letter.pen + Vector2{place.x, place.y} * letter.scale;
            from = {std::min(from.x, corner.x), std::min(from.y, corner.y)};
            to = {std::max(to.x, corner.x + place.width * letter.scale),
                  std::max(to.y, corner.y + place.height * letter.scale)};
        }
        const auto* rect = text.GetObject().Find<UiRect>();
        Vector2 middle = rect ? rect->Box().Center() : Vector2();
        return text.GetObject().World().Around(
            {from.x + middle.x, from.y + middle.y, to.x - from.x, to.y - from.y});
    }

    void CheckText(const Shown& shown) {
        const auto& text = static_cast<const TextView&>(*shown.object->GetDrawable());
        auto complain = [&](std::string_view fault) {
            faults.push_back(fmt::format("{}: {} \"{}\"", fault, PathOf(*shown.object), text.Text()));
        };
        if (!text.Fits()) complain("cut off");
        if (!shown.state.isScrolled && !IsWithin(shown.box, shown.state.clip)) complain("beside the screen");
        if (BreaksWord(text)) complain("word broken");
        if (ShowsKey(text.Text())) complain("no text");
        constexpr float smallest = 20;
        const TextLayout& layout = text.Layout();
        float size = layout.BoxOf(layout.Letters().front()).height / text.Format().lineHeight;
        if (size * shown.object->World().Scale().y < smallest) complain("tiny");
        const Object* ground = GroundOf(*shown.object);
        Rect seen = Shared(shown.box, shown.state.clip);
        if (ground && seen.height > 0 && !IsWithin(seen, ground->Find<UiRect>()->WorldBox())) {
            complain("beside its " + ground->Name());
        }
    }

    // Returns the panel, button or label that the text stands on: the nearest parent whose picture has a
    // border.
    const Object* GroundOf(const Object& text) const {
        for (const Object* object = text.Parent(); object && object != _window.Parent();
             object = object->Parent()) {
            const auto* picture = object->Find<SpriteView>();
            if (picture && picture->sprite && picture->sprite->IsSliced() && object->Find<UiRect>())
                return object;
        }
        return nullptr;
    }

    // Returns whether a line ends in the middle of a word.
    static bool BreaksWord(const TextView& text) {
        const std::vector<TextLayout::Letter>& letters = text.Layout().Letters();
        for (size_t next = 1; next < letters.size(); ++next) {
            bool isNewLine = letters[next].pen.y < letters[next - 1].pen.y;
            if (isNewLine && std::isalnum(static_cast<unsigned char>(text.Text()[letters[next].index - 1])))
                return true;
        }
        return false;
    }

    // Returns whether the text contains "#key", which stands for a missing text. "<color=#…" is a tag.
    static bool ShowsKey(std::string_view text) {
        for (size_t sign = text.find('#'); sign != text.npos; sign = text.find('#', sign + 1)) {
            bool isTag = sign > 0 && text[sign - 1] == '=';
            if (!isTag && sign + 1 < text.size() && std::isalpha(static_cast<unsigned char>(text[sign + 1])))
                return true;
        }
        return false;
    }

    // Returns whether the box covers the whole screen: such buttons catch the touches that miss everything
    // else.
    static bool IsBehindAll(const Rect& box) {
        return box.width >= Screen::WIDTH && box.height >= Screen::SHORTEST;
    }

    // A touch a little beside the middle must still hit the button.
    void CheckButton(const Shown& shown) {
        if (!shown.state.isScrolled && !IsWithin(shown.box, shown.state.clip)) {
            faults.push_back("beside the screen: " + PathOf(*shown.object));
        }
        if (!shown.object->Find<Button>()->IsInteractable()) return;  // a lock may cover it
        if (IsBehindAll(shown.box)) return;
        Vector2 middle = shown.box.Center();
        constexpr float half = TouchTarget::FINGER / 2 - 1;
        for (Vector2 way : {Vector2(), {half, 0}, {-half, 0}, {0, half}, {0, -half}}) {
            if (!shown.state.clip.Contains(middle + way)) continue;
            const TouchTarget* touched = Single<Touches>().FindTarget(middle + way);
            if (touched && touched->GetObject().IsInside(*shown.object)) continue;
            if (touched && !touched->GetObject().IsInside(_window)) return;  // another window covers this one
            const UiRect* over = touched ? touched->GetObject().Find<UiRect>() : nullptr;
            if (over && IsBehindAll(over->WorldBox())) return;  // any touch closes what covers the button
            faults.push_back(fmt::format("hard to hit: {} of {:.0f} x {:.0f} because of {}",
                                         PathOf(*shown.object), shown.box.width, shown.box.height,
                                         touched ? PathOf(touched->GetObject()) : "its size"));
            return;
        }
    }

    // A text inside a button is its label. A text that lies only partly on a button is a fault.
    void CheckTextOnButton(const Shown& text, const Shown& button) {
        if (text.state.order != button.state.order || text.object->IsInside(*button.object)) return;
        Rect above = Shared(text.box, text.state.clip), below = Shared(button.box, button.state.clip);
        if (!Overlap(below, above) || IsWithin(above, below)) return;
        faults.push_back(
            fmt::format("text half on a button: {} {}", PathOf(*text.object), PathOf(*button.object)));
    }

    void CheckTexts(const Shown& earlier, const Shown& later) {
        if (earlier.state.order != later.state.order) return;
        if (!Overlap(Shared(earlier.box, earlier.state.clip), Shared(later.box, later.state.clip))) return;
        faults.push_back(fmt::format("texts overlap: {} {}", PathOf(*earlier.object), PathOf(*later.object)));
    }

    // A button inside another one is intended. A button that lies only partly on another one is a fault.
    void CheckButtons(const Shown& earlier, const Shown& later) {
        if (earlier.state.order != later.state.order || later.object->IsInside(*earlier.object)) return;
        if (IsBehindAll(later.box)) return;
        Rect below = Shared(earlier.box, earlier.state.clip), above = Shared(later.box, later.state.clip);
        if (!Overlap(below, above) || IsWithin(above, below)) return;
        faults.push_back(
            fmt::format("buttons overlap: {} {}", PathOf(*earlier.object), PathOf(*later.object)));
    }

    std::string PathOf(const Object& object) const {
        if (&object == &_window || !object.Parent()) return object.Name();
        return PathOf(*object.Parent()) + "/" + object.Name();
    }

    const Object& _window;
    std::vector<Shown> _texts;
    std::vector<Shown> _buttons;
};

}

std::vector<std::string> FindFaults(const Object& window) { return FaultFinder(window).faults; }
