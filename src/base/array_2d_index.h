#pragma once
#include "base/record.h"

// A cell of a board: 0, 0 is the upper left corner. As the key of a map it is written "row_column".
struct Array2DIndex {
    int Row = 0, Col = 0;

    auto operator<=>(const Array2DIndex&) const = default;

    template <class F>
    void Fields(F& f) {
        f(Row, "Row", "row_index", 0);
        f(Col, "Col", "column_index", 0);
    }
};
inline std::string KeyToText(const Array2DIndex& index) { return fmt::format("{}_{}", index.Row, index.Col); }
