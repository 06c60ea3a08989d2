#pragma once
#include "base/record.h"

// A place on a board, counted from its upper left corner. Maps write it as "row_column".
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
