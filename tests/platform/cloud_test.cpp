#include "engine/folders.h"
#include "engine/preferences.h"
#include "platform/cloud_documents.h"
#include "platform/cloud_folder.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

TEST(CloudDocuments, KeepWhatTheyWereGiven) {
    TemporaryFolder folder;
    Game game;
    Single<Folders>().data = folder.path + "/data";
    CloudDocuments& documents = Single<CloudDocuments>();
    ValueMap fields;
    fields.Set("whole", 7);
    fields.Set("real", 7.0);
    fields.Set("never", DateTime());
    fields.Set("list", ValueList{Value(true), Value(), Value("text")});
    // Names come from players and developers: none of them leaves the folder.
    for (const char* id : {"a", "../../escape", "..", "A b/c", ""}) {
        if (!*id) {
            EXPECT_THROW(documents.Set("players", id, fields).Result(), std::invalid_argument);
            continue;
        }
        documents.Set("players", id, fields).Result();
        EXPECT_EQ(documents.Get("players", id).Result(), fields);
        documents.Delete("players", id).Result();
        EXPECT_FALSE(documents.Get("players", id).Result());
    }
    for (const auto& entry : std::filesystem::directory_iterator(folder.path))
        EXPECT_EQ(entry.path().filename(), "data");
}

}
