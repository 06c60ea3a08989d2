#include <filesystem>

#include "benchmarks/measure.h"
#include "economy/money/player_money_collection.h"
#include "engine/folders.h"
#include "player/save/player_save_load_service.h"
#include "player/save/raw_player_collection.h"

namespace {

// Returns a collection as large as after a year of play: 150 things with a few numbers each.
ValueMap OldCollection() {
    ValueMap things;
    for (int id = 0; id < 150; ++id) {
        ValueMap thing;
        for (const char* field : {"id", "level", "rarity", "stars"}) thing.Set(field, id * 7);
        thing.Set("obtain_date", DateTime::FromDate(2026, 1, 1).AddDays(id));
        things.Set(std::to_string(id), std::move(thing));
    }
    return things;
}

void FillSave(PlayerSaveLoadService& save) {
    for (const auto& slot : save.Slots()) {
        auto* raw = dynamic_cast<SaveLoadService<RawPlayerCollection>*>(slot.get());
        if (!raw) continue;
        auto record = std::make_shared<RawPlayerCollection>();
        record->Data = OldCollection();
        raw->SaveData(record);
    }
}

}

std::vector<Measure> MeasureSave() {
    std::string folder = (std::filesystem::temp_directory_path() / "tumblepack-bench-XXXXXX").string();
    if (!mkdtemp(folder.data())) throw std::runtime_error("no folder for the save");
    std::vector<Measure> rows;
    {
        Game game;
        Single<Folders>().data = folder;
        PlayerSaveLoadService::Join(MoneyCollection);
        auto& save = Single<PlayerSaveLoadService>();
        FillSave(save);
        auto money = std::make_shared<PlayerMoneyCollection>();
        for (const auto& [type, name] : EnumList<MoneyType>::items) money->SetMoney(type, 123456);
        double change = MedianCpuSeconds(500, [&] {
            money->AddMoney(MoneyType::gold, 1);
            save[MoneyCollection].SaveData(money);
        });
        double load = MedianCpuSeconds(15, [&] {
            for (const auto& slot : save.Slots()) slot->LoadOffline("player").Forget();
        });
        rows = {{"save_us", change * 1e6, 1000, "us"}, {"load_all_ms", load * 1e3, 100, "ms"}};
    }
    std::filesystem::remove_all(folder);
    return rows;
}
