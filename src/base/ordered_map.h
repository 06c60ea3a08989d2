#pragma once
#include "base/std.h"

// A map that is walked in the order in which its keys came. Small and read often: looking up walks it.
template <class Key, class T>
class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = T;
    using value_type = std::pair<Key, T>;

    T* Find(const Key& key) {
        for (auto& [known, value] : _entries) {
            if (known == key) return &value;
        }
        return nullptr;
    }
    const T* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return Find(key) != nullptr; }
    T& operator[](const Key& key) {
        if (T* known = Find(key)) return *known;
        return _entries.emplace_back(key, T()).second;
    }
    const T& At(const Key& key) const {
        if (const T* known = Find(key)) return *known;
        throw std::out_of_range("the map has no such key");
    }
    // False, and nothing changed, when the key is known.
    bool Add(const Key& key, T value) {
        if (Contains(key)) return false;
        _entries.emplace_back(key, std::move(value));
        return true;
    }
    bool Remove(const Key& key) {
        return std::erase_if(_entries, [&](const value_type& entry) { return entry.first == key; }) > 0;
    }

    void clear() { _entries.clear(); }
    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<value_type> _entries;
};
