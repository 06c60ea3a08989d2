#pragma once
#include "engine/skeleton_view.h"
#include "ui/ui_rect.h"
#include "words/gear_types.h"

// The large picture of a pet, in front of a light for its rarity.
class PetShowcaseUI : public Component {
public:
    Part<SkeletonView> petSkeleton;
    Part<UiRect> petRect;
    OptionalPart<SpriteView> imgEffect;

    void Bind() override { _initPos = petRect->position; }
    void ShowPet(int petId);
    void ShowRarity(GearRarity rarity);

    FIELDS(petSkeleton, petRect, imgEffect)

private:
    Vector2 _initPos;
};
