#pragma once
#include "engine/text.h"
#include "words/gear_types.h"

// Colours of numbers on buttons.
#define COLOR_TYPES(X) X(GREEN, 0) X(YELLOW, 1) X(RED, 2) X(BLUE, 3)
DEFINE_ENUM(ColorType, COLOR_TYPES)

class ColorUtils {
public:
    static std::string_view GetHexColor(ColorType type);  // white for any other number
    static Color GetButtonNumberColor(ColorType type);
};

// Colours of gear and pets.
class RarityColorHelper {
public:
    static Color GetColor(GearRarity rarity);
    static Color GetLightColor(GearRarity rarity);              // for text on a dark background
    static std::string_view GetColorString(GearRarity rarity);  // that of common for any other number
};

class TextExtension {
public:
    static std::string ToUpper(std::string text);  // also letters with accents
    // Returns "2.50K/2000" if the player can pay. Otherwise "1.50K/2.00K", with the player's money in red.
    static std::string PriceText(int currentMoney, int price);
    static void SetTextPrice(TextView& text, int currentMoney, int price) {
        text.SetText(PriceText(currentMoney, price));
    }
};
