#include "modes/waves/beaten_hero.h"

#include "engine/tween.h"
#include "growth/heroes/hero_service.h"

namespace {

struct Look {
    float eyes = 0.32f;  // from the top of the portrait, as a share of its height; larger with a hat
    const char* hand = "ui/grip";
};

Look LookOf(int heroId) {
    static const std::map<int, Look> looks{{102, {.eyes = 0.46f}},
                                           {104, {.eyes = 0.46f}},
                                           {106, {0.37f, "ui/grip_106"}},
                                           {107, {.eyes = 0.45f}}};
    auto found = looks.find(heroId);
    return found == looks.end() ? Look() : found->second;
}

}

void BeatenHero::Enabled() {
    constexpr float shown = 0.08f, hidden = 12, height = 120, seconds = 0.3f;
    Look look = LookOf(PlayerService::HeroService().GetHeroEquipped());
    for (const Part<SpriteView>& hand : hands) hand->SetSprite(look.hand);
    float size = face->size.y;
    eyes->position = {0, -size * look.eyes};
    float rest = size * (shown + look.eyes - 0.5f) + hidden;
    TweenValue(Life(), rest + height, rest, seconds, [this](float y) { face->position = {0, y}; })
        .SetEase(Ease::out_bounce)
        .SetClock(TimeKind::Real);
}
