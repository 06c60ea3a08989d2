#pragma once
#include "base/record.h"

// The balance data: one JSON file for each table type, assets/tables/KEY.json. The field "generatedBy" tells
// people which script has written the file; the game ignores it.
//
//   struct GemExchangeConfigData {
//       static constexpr std::string_view Key = "Money.Model.DataCsv.GemExchangeConfigData";
//       std::vector<GemExchangeCsv> rows;
//       template <class F> void Fields(F& f) { f(rows, "rows"); }
//       void Loaded();   // optional: prepares lookups after reading
//   };
//
// An unknown field, a wrong type or the id of a missing row throws when the table is loaded. The error names
// file, row and field.
class Tables {
public:
    // Makes a table known without loading it, so that other tables can refer to its rows and the test of all
    // tables finds it.
    template <class T>
    void Register() {
        _types[std::string(T::Key)] = [](const Value& content, Read& read) { ReadContent<T>(content, read); };
    }

    // Reads the table at the first call and keeps it until the game ends.
    template <class T>
    const T& Load() {
        std::string key(T::Key);
        auto known = _loaded.find(key);
        if (known == _loaded.end()) {
            Register<T>();
            known = _loaded.emplace(key, LoadChecked(key)).first;
        }
        return *std::static_pointer_cast<const T>(known->second);
    }

    std::vector<std::string> RegisteredKeys() const;
    // Throws what Load() would throw, and keeps nothing.
    void Check(const std::string& key) { LoadChecked(key); }

private:
    struct Read {
        std::shared_ptr<const void> table;
        std::set<int> ids;
        std::vector<RecordReader::Reference> references;
    };

    template <class T>
    static void ReadContent(const Value& content, Read& read) {
        auto table = std::make_shared<T>();
        RecordReader reader(RecordForm::Table);
        reader.Read(content, *table);
        if constexpr (requires { table->Loaded(); }) table->Loaded();
        read = {table, std::move(reader.ids), std::move(reader.references)};
    }

    std::shared_ptr<const void> LoadChecked(const std::string& key);
    Read ReadTable(const std::string& key);
    const std::set<int>& IdsOf(const std::string& key);

    std::map<std::string, std::function<void(const Value&, Read&)>> _types;
    std::map<std::string, std::shared_ptr<const void>> _loaded;
    std::map<std::string, std::set<int>> _ids;
};
