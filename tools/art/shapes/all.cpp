#include "tools/art/shapes/sheet.h"

ShapeList AllShapes(const IconSource& icons) {
    ShapeList list;
    AddButtons(list);
    AddPanels(list);
    AddMarks(list);
    AddFigures(list, icons);
    AddParticles(list);
    AddShots(list);
    AddStages(list, icons);
    AddDuel(list, icons);
    AddSplash(list, icons);
    AddGrid(list);
    AddChests(list);
    AddMine(list);
    AddPlaces(list, icons);
    AddRarities(list);
    AddPets(list);
    AddPlates(list, icons);
    AddRelics(list);
    return list;
}
