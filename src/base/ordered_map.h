#pragma once
#include "base/std.h"

// A map that keeps the order in which keys were added. After a removal, the next new key takes the free
// place. Finding a key goes through all entries: use it for small maps.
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
        return Insert(key, T());
    }
    const T& At(const Key& key) const {
        if (const T* known = Find(key)) return *known;
        throw std::out_of_range("the map has no such key");
    }
    // Returns false and changes nothing if the key exists.
    bool Add(const Key& key, T value) {
        if (Contains(key)) return false;
        Insert(key, std::move(value));
        return true;
    }
    bool Remove(const Key& key) {
        auto entry = std::ranges::find(_entries, key, &value_type::first);
        if (entry == _entries.end()) return false;
        auto place = _places.begin() + (entry - _entries.begin());
        _freePlaces.push_back(*place);
        _places.erase(place);
        _entries.erase(entry);
        return true;
    }

    void clear() { *this = {}; }
    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    T& Insert(const Key& key, T value) {
        int place = static_cast<int>(_entries.size());
        if (!_freePlaces.empty()) {
            place = _freePlaces.back();
            _freePlaces.pop_back();
        }
        auto next = std::ranges::lower_bound(_places, place);
        auto entry = _entries.emplace(_entries.begin() + (next - _places.begin()), key, std::move(value));
        _places.insert(next, place);
        return entry->second;
    }

    std::vector<value_type> _entries;
    std::vector<int> _places;  // one for each entry, rising
    std::vector<int> _freePlaces;
};
