#pragma once
#include "ui/button.h"
#include "ui/label.h"
#include "ui/list_view.h"

// Shows the chosen one of several texts; a tap opens the list of them all.
class DropDown : public Button, public ListViewDelegate {
public:
    Part<Label> chosen;
    Part<ListView> list;  // switched off: a copy of it opens over everything else

    Event<int> onValueChanged;  // not for a value that it has already

    void SetOptions(std::vector<std::string> options);  // chooses the first
    int Value() const { return _value; }                // its place among the options
    void SetValue(int value);
    std::string Text() const { return _options.empty() ? "" : _options[_value]; }

    int GetNumberOfCells() const override { return static_cast<int>(_options.size()); }
    void GetCellView(Object& row, int dataIndex) override;
    void Disabled() override { Close(); }

    FIELDS_BEYOND(Button, chosen, list)

protected:
    void Press() override;

private:
    void Open();
    void Close();

    std::vector<std::string> _options;
    int _value = 0;
    Handle<Object> _open;  // covers the screen, so that a tap beside the list closes it
};
