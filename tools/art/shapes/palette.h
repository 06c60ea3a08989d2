#pragma once

#include "tools/art/shapes/pen.h"

#include <array>
#include <stdexcept>
#include <string>
#include <string_view>

inline constexpr Color gold{0xFFC23A};

struct ButtonColors {
    const char* name;
    Color top, bottom, lip;
};
inline constexpr std::array buttonColors{
    ButtonColors{"green", 0xA6EE5C, 0x4FBF33, 0x2F8A24},
    ButtonColors{"gold", 0xFFE36B, 0xFFB020, 0xD47A0E},
    ButtonColors{"blue", 0x7FD8FF, 0x3594F2, 0x1E63BE},
    ButtonColors{"red", 0xFF9A82, 0xEE4A44, 0xB3262F},
    ButtonColors{"orange", 0xFFB45E, 0xF46A23, 0xB8420F},
    ButtonColors{"purple", 0xCFA6FF, 0x8E57F0, 0x5F33B4},
    ButtonColors{"cream", 0xFFF6E3, 0xF3D6A4, 0xCF9E5E},
    ButtonColors{"grey", 0xD9D3E0, 0xA9A1B6, 0x7C7390},
};
// Returns the row of the table with this name. Throws if there is none.
template <class Table>
const auto& Named(const Table& table, std::string_view name) {
    for (const auto& row : table)
        if (name == row.name) return row;
    throw std::out_of_range("nothing is called " + std::string(name));
}

struct RarityColors {
    const char* name;
    Color text, frameTop, frameBottom, plateCentre, plateEdge;
};
inline constexpr std::array rarityColors{
    RarityColors{"none", 0xA98D6B, 0xCDB79A, 0xA98D6B, 0xE9D5B5, 0xD3B88F},
    RarityColors{"common", 0x919191, 0xD8D3E0, 0x8E879E, 0xC9C3D4, 0x9D95AE},
    RarityColors{"uncommon", 0x6A7941, 0xB5EE7B, 0x4F9A2C, 0xA5DD77, 0x5FA83C},
    RarityColors{"rare", 0x4A6684, 0x93DBFF, 0x2C74D4, 0x84CCFF, 0x3F86DF},
    RarityColors{"epic", 0x8554E2, 0xDBBAFF, 0x7A45DC, 0xC69BFF, 0x8554E2},
    RarityColors{"legendary", 0xBEA847, 0xFFEB8A, 0xE08B0E, 0xFFDD6B, 0xF2A123},
    RarityColors{"mythic", 0xC75252, 0xFFB09A, 0xD0343C, 0xFF9C86, 0xDE4A4A},
    RarityColors{"exotic", 0x7CBFBA, 0xB4FFF0, 0x1FA596, 0x8CF3E2, 0x2FB5A6},
    RarityColors{"immortal", 0xB452B1, 0xFFB6F3, 0xB036C4, 0xFF9BEF, 0xC24BD4},
};

struct WeaponRarityColors {
    const char* name;
    Color top, bottom;
};
inline constexpr std::array weaponRarityColors{
    WeaponRarityColors{"common", 0xFFF1CF, 0xE3C08A},
    WeaponRarityColors{"rare", 0xB9EBFF, 0x5AB0F2},
    WeaponRarityColors{"epic", 0xF0D4FF, 0xB47BF5},
};
