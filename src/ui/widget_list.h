#pragma once
#include "engine/template.h"

// Copies of one inactive widget of a layout, like cells or toasts. They are created when needed and used
// again. T is a component of the widget.
template <class T>
class WidgetList {
public:
    // Shows `count` widgets, hides the others and returns those that are shown.
    std::vector<T*> Show(size_t count, const T& sample, Object& parent) {
        while (_widgets.size() < count) {
            _widgets.push_back(InstantiateCopy(sample.GetObject(), parent).template Find<T>());
        }
        for (size_t index = 0; index < _widgets.size(); ++index) {
            _widgets[index]->GetObject().SetActive(index < count);
        }
        return {_widgets.begin(), _widgets.begin() + static_cast<std::ptrdiff_t>(count)};
    }
    // Shows one widget for each row, in order, and hides the others:
    //
    //   _cells.Fill(rewards, *cell, *holder,
    //               [](ItemReward& cell, ResourceItem& item) { cell.SetData(item, {}); });
    template <class Rows, class FillOne>
    void Fill(Rows&& rows, const T& sample, Object& parent, FillOne fill) {
        std::vector<T*> widgets = Show(std::size(rows), sample, parent);
        for (size_t index = 0; auto&& row : rows) fill(*widgets[index++], row);
    }
    // Returns an unused widget, which is still inactive.
    T& Lend(const T& sample, Object& parent) {
        auto isHidden = [](const T* widget) { return !widget->GetObject().IsActiveSelf(); };
        auto unused = std::ranges::find_if(_widgets, isHidden);
        if (unused != _widgets.end()) return **unused;
        return *_widgets.emplace_back(InstantiateCopy(sample.GetObject(), parent).template Find<T>());
    }
    void HideAll() const {
        for (T* widget : _widgets) widget->GetObject().SetActive(false);
    }
    const std::vector<T*>& All() const { return _widgets; }
    T& operator[](size_t index) const { return *_widgets[index]; }

private:
    std::vector<T*> _widgets;
};
