#pragma once

#include <filesystem>

#include "tools/art/icon_source.h"
#include "tools/art/shape.h"

// Reads every recipe file of the folder. A file lists atlases and their pictures:
//
//   atlas spriteatlas-icon_currency page icons size 140
//   gold                     token g:queen-crown gold
//   {common,rare}            ingot g:chest-armor {}
//   repeat spriteatlas-icon_small names {}_black metal locked
//
// {1..3} and {a,b} in a name give several pictures; {} in their recipe stands for the choice made.
// "names" is a pattern for all names of an atlas. "repeat" gives the pictures of the atlas above to another
// one, in another metal if it says so.
// On an atlas of grid items a recipe may close with its place: "box 1x3 size 2.16 turn 135 at 0.5,1.46",
// all in cells, the turn in degrees clockwise. With "white" on its line, the atlas has only the silhouettes.
ShapeList ReadRecipes(const std::filesystem::path& folder, const IconSource& icons);
