#include "modes/waves/dizzy_hero.h"

#include "growth/heroes/hero_service.h"

namespace {

// How far below the top of his portrait a hero's eyes are, as a part of it.
constexpr float EYES = 0.32f;
const std::map<int, float> OTHER_EYES = {{102, 0.46f}, {104, 0.46f}, {106, 0.37f}, {107, 0.45f}};
constexpr int DJINN = 106;  // whose hands are blue

}

void DizzyHero::Created() {
    constexpr float shownBelowEyes = 0.08f;
    int hero = PlayerService::HeroService().GetHeroEquipped();
    auto other = OTHER_EYES.find(hero);
    float down = other == OTHER_EYES.end() ? EYES : other->second;
    face->position.y = (down + shownBelowEyes) * face->size.y;
    eyes->position.y = -down * face->size.y;
    if (hero != DJINN) return;
    for (const auto& hand : hands) hand->SetSprite("ui/grip_106");
}
