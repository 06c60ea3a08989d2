#pragma once
#include "engine/draw.h"

// A group of equal things that don't cover each other, like the cells of a list. It draws all their frames,
// then all their icons, then all their numbers, so that the page of pictures changes once for each of these
// and not for each cell.
class DrawLayers : public DrawGroup {
public:
    void Bind() override;
    // The place of a part among those of the template, the same for the same part of all copies. Copies of
    // something outside, like the rows of a list, are counted when the first of them comes.
    int LayerOf(const Object& part) const;

private:
    void Number(const TemplateNode& node) const;

    mutable std::unordered_map<const TemplateNode*, int> _layers;
};
