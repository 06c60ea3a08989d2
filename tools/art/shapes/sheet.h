#pragma once

#include "tools/art/icon_source.h"
#include "tools/art/shape.h"
#include "tools/art/shapes/forms.h"
#include "tools/art/shapes/palette.h"

// Adds pictures of one atlas and page to the list.
class Sheet {
public:
    Sheet(ShapeList& list, std::string atlas, std::string page)
        : _list(list), _atlas(std::move(atlas)), _page(std::move(page)) {}

    template <class Draw>
    Shape& Add(std::string name, double width, double height, Draw draw) {
        Shape shape{_atlas, std::move(name), _page, width, height};
        shape.draw = [draw = std::move(draw)](cairo_t* target) {
            Pen pen(target);
            draw(pen);
        };
        _list.push_back(std::move(shape));
        return _list.back();
    }

    // A nine-slice: its middle may be stretched.
    struct Slices {
        double left, top, right, bottom;
    };
    template <class Draw>
    Shape& Add(std::string name, double width, double height, Slices slices, Draw draw) {
        Shape& shape = Add(std::move(name), width, height, std::move(draw));
        shape.left = slices.left, shape.top = slices.top, shape.right = slices.right,
        shape.bottom = slices.bottom;
        return shape;
    }

private:
    ShapeList& _list;
    std::string _atlas, _page;
};

// The families of pictures, one file each.
void AddButtons(ShapeList& list);
void AddPanels(ShapeList& list);
void AddMarks(ShapeList& list);
void AddRarities(ShapeList& list);
void AddRelics(ShapeList& list);
void AddPets(ShapeList& list);
void AddPlates(ShapeList& list, const IconSource& icons);
void AddGrid(ShapeList& list);
void AddFigures(ShapeList& list, const IconSource& icons);
void AddParticles(ShapeList& list);
void AddChests(ShapeList& list, const IconSource& icons);
void AddMine(ShapeList& list);
void AddPlaces(ShapeList& list, const IconSource& icons);
void AddTower(ShapeList& list);
void AddCart(ShapeList& list);
void AddDuel(ShapeList& list, const IconSource& icons);
void AddShots(ShapeList& list);
void AddStages(ShapeList& list, const IconSource& icons);
void AddSplash(ShapeList& list, const IconSource& icons);
