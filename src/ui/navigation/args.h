#pragma once
#include <any>

#include "base/std.h"

// The arguments for a window: values in a fixed order. The window reads them in one line:
//
//   auto [id, level] = args.Read<int, int>();
//
// Read() throws if a type is wrong. The error names the window, the position and both types.
class Args {
public:
    Args() = default;
    template <class... T>
        requires(sizeof...(T) > 0 && !(std::same_as<std::remove_cvref_t<T>, Args> || ...))
    explicit Args(T&&... values) {
        (_values.emplace_back(Kept<T>(std::forward<T>(values))), ...);
    }

    bool empty() const { return _values.empty(); }
    size_t size() const { return _values.size(); }

    template <class... T>
    std::tuple<T...> Read() const {
        return ReadAll<T...>(std::index_sequence_for<T...>());
    }
    // Null if there are fewer values, or if this one has another type.
    template <class T>
    const T* Find(size_t place) const {
        return place < _values.size() ? std::any_cast<T>(&_values[place]) : nullptr;
    }

    void SetReader(std::string window) { _window = std::move(window); }

private:
    // Every type of text is kept as std::string.
    template <class T>
    using Kept = std::conditional_t<std::convertible_to<T, std::string_view>, std::string, std::decay_t<T>>;

    template <class... T, size_t... Places>
    std::tuple<T...> ReadAll(std::index_sequence<Places...>) const {
        return {ReadAt<T>(Places)...};
    }
    template <class T>
    const T& ReadAt(size_t place) const {
        const T* value = Find<T>(place);
        if (!value) Fail(place, typeid(T));
        return *value;
    }
    [[noreturn]] void Fail(size_t place, const std::type_info& wanted) const;

    std::vector<std::any> _values;
    std::string _window;
};
