#pragma once
#include "ui/scroll_view.h"

// Provides the rows of a ListView (its functions call them cells). Must live as long as the list.
class ListViewDelegate {
public:
    virtual ~ListViewDelegate() = default;
    virtual int GetNumberOfCells() const = 0;
    virtual float GetCellViewSize() const { return 0; }  // height of a row; 0 takes that of the template
    virtual float GetCellViewSize(int dataIndex) const { return GetCellViewSize(); }  // if the rows differ
    // Fills `row` for this index. The row is new or has shown another index before.
    virtual void GetCellView(Object& row, int dataIndex) = 0;
};

// A long list of similar rows, which creates only the rows in view. They are copies of an inactive object
// inside the list. A row that leaves the view is used again for another index.
class ListView : public ScrollView {
public:
    Part<Object> row;
    float gap = 0;

    void SetDelegate(ListViewDelegate& delegate) { _delegate = &delegate; }
    // Asks the delegate for everything again. Positions run from 0, the first row, to 1, the end of the list.
    // The rows exist after the next layout.
    void Reload(float scrollPosition = 0);

    float ScrollPosition() const { return 1 - VerticalPosition(); }
    void SetScrollPosition(float scrollPosition) { SetVerticalPosition(1 - scrollPosition); }
    // The position at which this row is the first in view, or as near to that as the end of the list allows.
    float GetScrollPosition(int dataIndex) const;
    Tween JumpToDataIndex(int dataIndex, float seconds);

    // Null if the row is not in view.
    Object* FindRow(int dataIndex) const;

    Vector2 Excess() const override;
    bool FollowLayout() override;

    FIELDS_BEYOND(ScrollView, row, gap)

private:
    struct Shown {
        int index;
        Object* row;
    };
    float Height(int index) const { return _tops[index + 1] - _tops[index] - gap; }
    bool ShowRows();
    bool HideRows(int first, int end);
    void ShowRow(int index);

    ListViewDelegate* _delegate = nullptr;
    std::vector<Shown> _shown;
    std::vector<Object*> _free;
    std::vector<float> _tops{0};  // top of each row, and of the next one after the last
    bool _isOld = false;          // all rows must be filled again
};
