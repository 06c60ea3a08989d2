#pragma once
#include "engine/draw.h"

// Changing the page of pictures costs more than the pictures do. What nothing since has covered may as well
// be drawn earlier, together with others of its page: so a list draws the frames of its cells, then
// their icons, then their numbers.
class DrawMerge {
public:
    void Apply(DrawList& list);

private:
    // Where something was drawn, on a grid over the window that is finer than the gaps between cells of
    // lists.
    struct Cover {
        static constexpr int ROWS = 256;
        static constexpr int COLUMNS = 128;
        using Row = unsigned __int128;  // a bit for each column
        std::array<Row, ROWS> rows;   // cleared when they come into use: there are hundreds of covers a frame
        int first = ROWS, last = -1;  // of the rows in use

        void Use(int from, int to);
        void Add(const Rect& place, Vector2 cell);
        void Add(const Cover& other);
        bool Meets(const Cover& other) const;
    };
    void CutIntoPictures(const DrawList& list);
    void Fill(Cover& cover, const DrawList& list, const DrawList::Batch& batch) const;
    size_t FindBatch(const DrawList::Batch& batch, const Cover& cover) const;  // the count for none

    Vector2 _cell;                         // of the grid, in pixels
    std::vector<DrawList::Batch> _pieces;  // of the list's batches
    std::vector<size_t> _joined;           // batch of each
    std::vector<DrawList::Batch> _batches;
    std::vector<Cover> _covers;  // one for each, and the next one's
    std::vector<DrawVertex> _vertices;
};
