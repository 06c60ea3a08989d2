#pragma once
#include "ui/label.h"
#include "words/resource_types.h"

// The chance of an item: 0.125 means 12.5 %.
struct RateItem {
    ResourceType Type = ResourceType::none;
    int Id = 0;
    ResourceRarity Rarity = ResourceRarity::none;
    float Rate = 0;
};

// A row of a table of chances.
class RateUI : public Component {
public:
    Part<Label> txtItemName;
    Part<Label> txtRate;
    Part<SpriteView> imgRate;

    void InitRate(std::string itemName, float rate, ResourceRarity rarity);

    FIELDS(txtItemName, txtRate, imgRate)
};

// A table of chances. For a longer list, it copies its last row.
class RateDetailsUI : public Component {
public:
    std::vector<Part<RateUI>> rates;

    void Init(std::span<const RateItem> items);
    void Bind() override;

    FIELDS(rates)

private:
    std::vector<RateUI*> _rows;
};
