#pragma once
#include "base/class_name.h"
#include "base/log.h"
#include "base/record.h"

// The rows of a table in the order of its file. Find() and Get() look a row up by its Key():
//
//   TableRows<WeaponConfig> weaponConfigs;
template <class Row>
class TableRows {
public:
    using value_type = Row;

    const Row* Find(auto key) const {
        auto row = std::ranges::find(_rows, key, &Row::Key);
        return row == _rows.end() ? nullptr : &*row;
    }
    // Returns an empty row and logs an error if there is none: saves, rewards and remote switches may name
    // rows that this version does not have.
    const Row& Get(auto key) const {
        if (const Row* row = Find(key)) return *row;
        LogMissing(key);
        static const Row none;
        return none;
    }
    // The same, but returns the first row if there is none.
    const Row& GetOrFirst(auto key) const {
        if (const Row* row = Find(key)) return *row;
        LogMissing(key);
        return _rows.front();
    }

    size_t size() const { return _rows.size(); }
    bool empty() const { return _rows.empty(); }
    auto begin() { return _rows.begin(); }
    auto end() { return _rows.end(); }
    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }

    void clear() { _rows.clear(); }
    void push_back(Row row) {
        if (Find(row.Key())) {
            throw RecordError(fmt::format("{} {} stands twice", ClassName<Row>(), KeyToText(row.Key())));
        }
        _rows.push_back(std::move(row));
    }

private:
    static void LogMissing(auto key) {
        LogHelper::LogErrorFormat("There is no {} {}", ClassName<Row>(), KeyToText(key));
    }

    std::vector<Row> _rows;
};
