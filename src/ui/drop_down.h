#pragma once
#include "ui/button.h"
#include "ui/label.h"
#include "ui/list_view.h"

// Shows the chosen one of several texts. A tap opens the list of all of them.
class DropDown : public Button, public ListViewDelegate {
public:
    Part<Label> chosen;
    Part<ListView> list;  // stays inactive: a copy of it opens over everything else

    Event<int> onValueChanged;  // only if the value changes

    void SetOptions(std::vector<std::string> options);  // chooses the first
    int Value() const { return _value; }                // index of the chosen option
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
    Handle<Object> _open;  // the open list; covers the screen, so that a tap beside it closes it
};
