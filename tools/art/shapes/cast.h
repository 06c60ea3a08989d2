#pragma once

#include "tools/art/shapes/cutout.h"
#include "tools/art/shapes/palette.h"

// The figures of the game, and the functions that draw their parts.

struct Hero {
    int id;
    const char* bust;
    Color trousersTop, trousersBottom;
    const char* weapon;
    double weaponSize, weaponTurn;  // turned so that the grip is at the lower left
};
inline constexpr Hero heroes[]{
    {101, "woman-elf", 0x7A56C9, 0x4B2E93, "kitchen-knife", 104, -90},
    {102, "guard", 0x4A4363, 0x2B2540, "mirror hammer", 104, 0},
    {103, "ninja", 0x4C4560, 0x2D2740, "boomerang", 96, -90},
    {104, "man-mage", 0x3D8FE0, 0x2561B0, "crystal-ball", 92, 0},
    {105, "woman-superhero", 0xE8355E, 0xA81C46, "magnet", 92, -135},
    {106, "man-genie", 0xE24848, 0xA82635, "tornado", 104, 24},
    {107, "prince", 0x3F8BE6, 0x2660B8, "trident-emblem", 108, 42},
    {108, "woman-vampire", 0x4A3D5E, 0x2C2340, "syringe", 100, 0},
};

struct Creature {
    int id;
    const char* icon;
    double size;
    const char* foot = nullptr;  // colour of its feet; null if its icon already stands, lies or flies
};
inline constexpr Creature enemies[]{
    {1, "rat", 150},
    {2, "boar", 160, "bark"},
    {3, "wolf", 160, "slate"},
    {4, "man-zombie", 165, "moss"},
    {5, "mirror goblin", 160, "ruby"},
    {6, "ogre", 180, "wine"},
    {7, "microbe", 150},
    {8, "spider", 160},
    {9, "scorpion", 160},
    {10, "cockroach", 150},
    {11, "snail", 165},
    {12, "beetle", 155},
    {13, "ghost", 155},
    {14, "jack-o-lantern", 155, "leaf"},
    {15, "snake", 160},
    {16, "squid", 160},
    {17, "snowman-without-snow", 165},
    {18, "angry-face-with-horns", 155, "plum"},
    {19, "alien-monster", 155},
    {20, "clown-face", 160, "cherry"},
    {21, "crab", 155},
    {22, "skull", 155, "chalk"},
    {23, "worm", 155},
    {24, "bat", 155},
    {25, "mosquito", 150},
    {31, "troll", 270},
    {32, "gorilla", 270},
    {33, "rhinoceros", 270},
    {34, "mammoth", 270},
    {35, "crocodile", 260},
    {36, "t-rex", 270},
    {37, "moai", 260},
    {38, "robot", 250},
};
inline constexpr int firstBoss = 31;
// The merchants of a run: the one with boosters and the one with the shop.
inline constexpr Creature merchants[]{
    {1, "woman-fairy", 210},
    {2, "person-wearing-turban", 150},
};
// Pets look to the right, where the enemies come from.
inline constexpr Creature pets[]{
    {1, "cat-face", 140, "bark"},  {2, "dog-face", 140, "bark"},    {3, "hamster", 140, "bark"},
    {4, "mirror baby-chick", 140}, {5, "rabbit-face", 140, "bark"}, {6, "frog", 140, "bark"},
    {7, "mirror hedgehog", 140},   {8, "panda", 140, "bark"},       {9, "monkey-face", 140, "bark"},
    {10, "penguin", 140, "amber"}, {11, "mirror turtle", 140},      {12, "fox", 140, "rust"},
    {13, "lion", 140, "bark"},     {14, "owl", 140, "amber"},       {15, "octopus", 140},
    {16, "phoenix-bird", 140},     {17, "mirror unicorn", 140},     {18, "mirror dragon-face", 140},
};

struct FootColors {
    const char* name;
    Color top, bottom;
};
inline constexpr FootColors feet[]{
    {"bark", 0x6E4A38, 0x4A2E24},  {"slate", 0x77737F, 0x55515E},  {"moss", 0x3F7A78, 0x2B5658},
    {"ruby", 0xB62A3A, 0x7F1A2A},  {"wine", 0x8A1F3F, 0x5E142D},   {"leaf", 0x3F9A33, 0x2A6E26},
    {"plum", 0x6A3FB0, 0x472680},  {"cherry", 0xE2374A, 0xA82238}, {"chalk", 0xEFEAF6, 0xC4BBD3},
    {"amber", 0xF5A02A, 0xC8741A}, {"rust", 0xC4622E, 0x91431E},
};

// Draws the upper half of a hero, which fills a square of `size`.
void DrawBust(Pen& pen, const IconSource& icons, const Hero& hero, double size);
void DrawLeg(Pen& pen, const Hero& hero);                                  // 40 x 40
void DrawHeldWeapon(Pen& pen, const IconSource& icons, const Hero& hero);  // a square of hero.weaponSize
void DrawHand(Pen& pen, const Colors& colors);                             // 36 x 36
void DrawBoot(Pen& pen, double width, double height, const Colors& colors);

inline const Colors bootColors{0xB56B3C, 0x7A3F20}, handColors{0xFFCE3E, 0xF5A524},
    djinnHandColors{0x66CCFF, 0x2A9BE8};
