#pragma once
#include "engine/draw.h"

// Reorders a list so that it needs fewer batches, because changing the page costs more than drawing. A
// picture moves to an earlier batch of the same page if nothing drawn in between overlaps it. A list of cells
// then draws all frames, then all icons, then all numbers.
class DrawMerge {
public:
    void Apply(DrawList& list);

private:
    // The area that a batch covers, on a grid over the window that is finer than the gaps between cells.
    struct Cover {
        static constexpr int ROWS = 256;
        static constexpr int COLUMNS = 128;
        using Row = unsigned __int128;  // a bit for each column
        std::array<Row, ROWS> rows;     // cleared only when used: there are hundreds of covers a frame
        int first = ROWS, last = -1;    // of the rows in use

        void Use(int from, int to);
        void Add(const Rect& place, Vector2 cell);
        void Add(const Cover& other);
        bool Meets(const Cover& other) const;
    };
    void CutIntoPictures(const DrawList& list);
    void Fill(Cover& cover, const DrawList& list, const DrawList::Batch& batch) const;
    size_t FindBatch(const DrawList::Batch& batch, const Cover& cover) const;  // _batches.size() for none

    Vector2 _cell;                         // of the grid, in pixels
    std::vector<DrawList::Batch> _pieces;  // the list's batches, cut into single pictures
    std::vector<size_t> _joined;           // index of the new batch of each piece
    std::vector<DrawList::Batch> _batches;
    std::vector<Cover> _covers;  // one for each new batch, and one for the current piece
    std::vector<DrawVertex> _vertices;
};
