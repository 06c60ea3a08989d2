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
    AddTower(list);
    AddCart(list);
    AddSplash(list, icons);
    AddGrid(list);
    AddChests(list, icons);
    AddMine(list);
    AddPlaces(list, icons);
    AddRarities(list);
    AddPets(list);
    AddPlates(list, icons);
    AddRelics(list);
    return list;
}
