#pragma once
#include <typeinfo>

#include "base/record.h"
#include "player/save/save_slot.h"

// The slot of one collection. The record is shared with the service that owns it.
template <class T>
class SaveLoadService : public SaveSlot {
public:
    using SaveSlot::SaveSlot;

    // Returns the device's copy, otherwise the cloud's copy, otherwise null.
    std::shared_ptr<T> GetSnapshot() const { return As(FindSnapshot()); }
    // Keeps the record and writes its file at once. Never throws: a failure is logged, the next save tries
    // again.
    void SaveData(std::shared_ptr<T> record) { Save(std::move(record)); }

    std::shared_ptr<T> SnapshotFromFirestore() const { return As(_snapshotFromFirestore); }
    std::shared_ptr<T> SnapshotFromDevice() const { return As(_snapshotFromDevice); }

private:
    static std::shared_ptr<T> As(const SharedRecord& record) { return std::static_pointer_cast<T>(record); }

    std::string_view ClassName() const override {
        std::string_view name = typeid(T).name();  // begins with its length
        return name.substr(name.find_first_not_of("0123456789"));
    }

    Value Write(const BasePlayerComponent& record, RecordForm form) const override {
        return WriteRecord(static_cast<const T&>(record), form);
    }
    SharedRecord Read(const Value& value, RecordForm form) const override {
        auto record = std::make_shared<T>();
        RecordReader reader(form);
        reader.Read(value, *record);
        if (!reader.unknown.empty()) throw NewerRecord("nobody knows " + reader.unknown.front());
        return record;
    }
};
