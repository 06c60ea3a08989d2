#pragma once
#include "core/assets/load_sprite_service.h"

// Returns the frame of a hero's picture. Each tier has its own.
inline const Sprite* HeroFrame(HeroRarity rarity) {
    switch (rarity) {
        case HeroRarity::A: return LoadSpriteService::LoadHolderRarity(ResourceRarity::rare);
        case HeroRarity::S: return LoadSpriteService::LoadHolderRarity(ResourceRarity::epic);
        case HeroRarity::SS: return LoadSpriteService::LoadHolderRarity(ResourceRarity::legendary);
    }
    return LoadSpriteService::LoadHolderRarity(ResourceRarity::none);
}
