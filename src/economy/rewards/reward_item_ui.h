#pragma once
#include "core/assets/load_sprite_service.h"
#include "ui/label.h"

// A plain picture with an amount, for the results of a battle.
class RewardItemUI : public Component {
public:
    Part<SpriteView> iconReward;
    Part<Label> txtValue;

    void FillData(ResourceType type, int id, int value) {
        _type = type;
        _id = id;
        _value = value;
        iconReward->sprite = LoadSpriteService::LoadResourceSprite(type, id);
        txtValue->SetText(std::to_string(value));
    }
    ResourceType Type() const { return _type; }
    int Id() const { return _id; }
    int Value() const { return _value; }

    FIELDS(iconReward, txtValue)

private:
    ResourceType _type = ResourceType::money;
    int _id = 0;
    int _value = 0;
};
