#include "engine/tables.h"

#include "engine/folders.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

struct Creature {
    int id = 0;
    int minionId = -1;
    template <class F>
    void Fields(F& f) {
        f(id, "id");
        f(minionId, "minionId");
        f.Id(id);
        f.Refers("Test.Creatures", "minionId", minionId);
    }
};
struct Creatures {
    static constexpr std::string_view Key = "Test.Creatures";
    std::vector<Creature> rows;
    FIELDS(rows)
};

class TablesTest : public EngineTest {
public:
    TablesTest() { Single<Folders>().assets = folder.path; }
    std::string ErrorOf(const char* json) {
        folder.Write("tables/Test.Creatures.json", json);
        try {
            Single<Tables>().Load<Creatures>();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "none";
    }
    TemporaryFolder folder;
};

TEST_F(TablesTest, WrongDataThrowsAndNamesTheField) {
    EXPECT_EQ(ErrorOf(R"({"rows": [{"id": 1}, {"id": "two"}]})"),
              "Test.Creatures.json: rows, 1, id: expected a whole number, found a text");
    EXPECT_EQ(ErrorOf(R"({"rows": [{"id": 1, "mininId": 1}]})"),
              "Test.Creatures.json: rows, 0: \"mininId\" is no field here");
    EXPECT_EQ(ErrorOf(R"({"rows": [{"id": 1}, {"id": 2, "minionId": 7}]})"),
              "Test.Creatures.json: rows, 1, minionId: Test.Creatures has no 7");
    EXPECT_EQ(ErrorOf(R"({"rows": [{"id": 1}, {"id": 2, "minionId": 1}]})"), "none");
    EXPECT_EQ(Single<Tables>().Load<Creatures>().rows.size(), 2u);
}

}
