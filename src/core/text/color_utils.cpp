#include "core/text/color_utils.h"

#include "core/text/utility_game.h"

std::string_view ColorUtils::GetHexColor(ColorType type) {
    switch (type) {
        case ColorType::GREEN: return "#87f176";
        case ColorType::YELLOW: return "#f1de5c";
        case ColorType::RED: return "#ff7c7c";
        case ColorType::BLUE: return "#58d6e9";
    }
    return "#ffffff";
}

Color ColorUtils::GetButtonNumberColor(ColorType type) {
    return Color::Parse(GetHexColor(type)).value_or(Color());
}

Color RarityColorHelper::GetColor(GearRarity rarity) {
    return Color::Parse(GetColorString(rarity)).value_or(Color());
}

std::string_view RarityColorHelper::GetColorString(GearRarity rarity) {
    switch (rarity) {
        case GearRarity::uncommon: return "#6a7941";
        case GearRarity::rare: return "#4a6684";
        case GearRarity::legendary: return "#bea847";
        case GearRarity::mythic: return "#c75252";
        case GearRarity::exotic: return "#7cbfba";
        case GearRarity::immortal: return "#b452b1";
        default: return "#919191";
    }
}

Color RarityColorHelper::GetLightColor(GearRarity rarity) {
    auto light = [&] {
        switch (rarity) {
            case GearRarity::uncommon: return "#B5EE7B";
            case GearRarity::rare: return "#93DBFF";
            case GearRarity::legendary: return "#FFEB8A";
            case GearRarity::mythic: return "#FFB09A";
            case GearRarity::exotic: return "#B4FFF0";
            case GearRarity::immortal: return "#FFB6F3";
            default: return "#D8D3E0";
        }
    };
    return *Color::Parse(light());
}

std::string TextExtension::ToUpper(std::string text) {
    constexpr unsigned char accents = 0xC3, first = 0xA0, division = 0xB7, last = 0xBE;
    unsigned char before = 0;
    for (char& letter : text) {
        auto byte = static_cast<unsigned char>(letter);
        bool isAccented = before == accents && byte >= first && byte <= last && byte != division;
        if ((byte >= 'a' && byte <= 'z') || isAccented) letter = static_cast<char>(byte - 0x20);
        before = byte;
    }
    return text;
}

std::string TextExtension::PriceText(int currentMoney, int price) {
    std::string held = UtilityGame::ToSuffixString(currentMoney, true);
    if (currentMoney >= price) return fmt::format("{}/{}", held, price);
    return fmt::format("<color={}>{}</color>/{}", ColorUtils::GetHexColor(ColorType::RED), held,
                       UtilityGame::ToSuffixString(price, true));
}
