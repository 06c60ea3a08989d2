#include "app/start/register_features.h"
#include "core/time/time_sync_service.h"
#include "engine/tables.h"
#include "tests/player/player_fixture.h"

namespace {

class ShippedTables : public HasFolder, public EngineTest {};

TEST_F(ShippedTables, CanAllBeRead) {
    Single<Folders>().data = folder.path;
    RegisterFeatures();
    auto& tables = Single<Tables>();
    tables.Register<ApiUtilsConfig>();
    std::vector<std::string> keys = tables.RegisteredKeys();
    for (const std::string& key : keys) EXPECT_NO_THROW(tables.Check(key));
    for (const auto& file : std::filesystem::directory_iterator(Single<Folders>().assets + "/tables")) {
        EXPECT_TRUE(std::ranges::count(keys, file.path().stem().string()))
            << "no feature reads " << file.path();
    }
}

TEST(TableTool, HasWrittenItsTables) {
    EXPECT_EQ(std::system("python3 " SOURCE_DIR "/tools/tables/make.py --check"), 0);
}

}
