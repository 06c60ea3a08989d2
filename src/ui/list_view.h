#pragma once
#include "ui/scroll_view.h"

// Answers what a ListView asks about its cells, which here are its rows; lives as long as the list.
class ListViewDelegate {
public:
    virtual ~ListViewDelegate() = default;
    virtual int GetNumberOfCells() const = 0;
    virtual float GetCellViewSize() const { return 0; }  // their height; 0 is that of the list's template
    virtual float GetCellViewSize(int dataIndex) const { return GetCellViewSize(); }  // where they differ
    // Fills the row for this index. It is new, or has shown another index before.
    virtual void GetCellView(Object& row, int dataIndex) = 0;
};

// A long list of like rows, of which only those exist that can be seen. They are copies of an inner object
// that is switched off; a row that leaves the view is used again for another index.
class ListView : public ScrollView {
public:
    Part<Object> row;
    float gap = 0;

    void SetDelegate(ListViewDelegate& delegate) { _delegate = &delegate; }
    // Asks for everything anew. Positions of a list run from 0, its first row, to 1, its end. The rows are
    // there after the next layout.
    void Reload(float scrollPosition = 0);

    float ScrollPosition() const { return 1 - VerticalPosition(); }
    void SetScrollPosition(float scrollPosition) { SetVerticalPosition(1 - scrollPosition); }
    // Where this row is the first that can be seen, or as near to that as the end allows.
    float GetScrollPosition(int dataIndex) const;
    Tween JumpToDataIndex(int dataIndex, float seconds);

    // Null while it cannot be seen.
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
    std::vector<float> _tops{0};  // of the rows, and of the next one if there were one
    bool _isOld = false;          // the rows must be filled anew
};
