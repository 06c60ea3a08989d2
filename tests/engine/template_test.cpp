#include "engine/template.h"

#include "tests/engine/engine_fixture.h"

namespace {

struct Bar : Component {
    float width = 1;
    Color color;
    FIELDS(width, color)
};

struct Fighter : Component {
    Part<Bar> bar;
    OptionalPart<Object> hand;
    Bar* atBind = nullptr;
    void Bind() override { atBind = bar.Get(); }
    FIELDS(bar, hand)
};

class TemplateTest : public EngineTest {
public:
    TemplateTest() {
        Single<ComponentTypes>().Register<Bar, Fighter>();
        templates.Load(R"({
            "fighter": {
                "Fighter": {},
                "children": [
                    { "id": "bar", "position": [0, 90], "Bar": { "width": 104, "color": "#FF0000" } },
                    { "id": "hand" }
                ]
            },
            "boss": {
                "extends": "fighter", "scale": [2, 2],
                "children": [ { "id": "bar", "Bar": { "width": 700 } }, { "id": "crown" } ]
            }
        })",
                       "fighters.json");
    }
    std::string ErrorOf(const char* node) {
        Templates& own = ofErrors.emplace_back();
        try {
            own.Load(fmt::format("{{\"wrong\": {}}}", node), "wrong.json");
            Instantiate(*own.Find("wrong"));
        } catch (const std::exception& error) {
            return error.what();
        }
        return "none";
    }
    Templates templates;
    std::deque<Templates> ofErrors;
};

TEST_F(TemplateTest, AnExtendingTemplateListsOnlyTheDifferences) {
    Object& boss = Instantiate(*templates.Find("boss"));
    EXPECT_EQ(boss.Children().size(), 3u);
    Fighter& fighter = *boss.Find<Fighter>();
    EXPECT_EQ(fighter.bar->width, 700);
    EXPECT_EQ(fighter.bar->color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(fighter.bar->GetObject().Position(), (Vector2{0, 90}));
    EXPECT_EQ(fighter.atBind, fighter.bar.Get());
    EXPECT_EQ(boss.Scale().x, 2);
}

TEST_F(TemplateTest, ACopyOfAnInnerObjectPointsIntoItself) {
    templates.Load(
        R"({"arena": { "children": [ { "id": "cell", "active": false, "extends": "fighter" } ] }})",
        "arena.json");
    Object& arena = Instantiate(*templates.Find("arena"));
    Object& cell = *arena.FindObject("cell");
    EXPECT_FALSE(cell.IsActive());
    cell.Find<Fighter>()->bar->width = 5;
    Object& copy = InstantiateCopy(cell, arena);
    EXPECT_EQ(&copy.Find<Fighter>()->bar->GetObject(), copy.FindObject("bar"));
    EXPECT_EQ(copy.Find<Fighter>()->bar->width, 104);
}

TEST_F(TemplateTest, ErrorsNameObjectComponentAndField) {
    EXPECT_EQ(ErrorOf(R"({"Bar": {"width": "wide"}})"), "wrong, Bar: width: expected a number, found a text");
}
TEST_F(TemplateTest, AMissingPartIsNamed) {
    EXPECT_EQ(ErrorOf(R"({"Fighter": {"bar": "beer"}})"),
              "wrong, Fighter: bar: \"beer\" is not in this template");
    EXPECT_EQ(ErrorOf(R"({"children": [{"id": "row", "children": [{"id": "left", "Fighter": {}}]}]})"),
              "wrong/row/left, Fighter: bar: \"bar\" is not in this template");
    EXPECT_EQ(ErrorOf(R"({"Fighter": {}, "children": [{"id": "bar", "Bar": {}}]})"), "none") << "no hand";
}
TEST_F(TemplateTest, AnUnknownComponentIsNamed) {
    EXPECT_EQ(ErrorOf(R"({"Wings": {}})"), "wrong: no component \"Wings\" is registered");
    PassFrame();
    EXPECT_TRUE(Single<Scene>().Root().Children().empty());
}
TEST_F(TemplateTest, AnUnknownBaseIsNamed) {
    EXPECT_EQ(ErrorOf(R"({"extends": "ghost"})"),
              "wrong.json, wrong: extends \"ghost\", which does not exist");
}
TEST_F(TemplateTest, AMissingFileIsNamed) {
    EXPECT_THAT([&] { templates.LoadFile("nowhere.json"); },
                testing::ThrowsMessage<std::runtime_error>("nowhere.json is not there"));
}

TEST_F(TemplateTest, AParameterCanNameAComponent) {
    struct WideBar : Bar {};
    Single<ComponentTypes>().Register<WideBar>();
    templates.Load(R"({
        "piece": { "defaults": { "component": "Bar" }, "$component": { "width": 7 } },
        "plain": { "extends": "piece" },
        "wide": { "extends": "piece", "with": { "component": "WideBar" }, "WideBar": { "color": "#FF0000" } }
    })",
                   "pieces.json");
    EXPECT_EQ(Instantiate(*templates.Find("plain")).Find<WideBar>(), nullptr);
    Object& wide = Instantiate(*templates.Find("wide"));
    EXPECT_EQ(wide.Components().size(), 1u);
    EXPECT_EQ(wide.Find<WideBar>()->width, 7);
    EXPECT_EQ(wide.Find<WideBar>()->color, (Color{1, 0, 0, 1}));
}

TEST_F(TemplateTest, EachCopyOfASharedPieceFindsItsOwnParts) {
    templates.Load(
        R"({"pair": { "children": [ { "id": "left", "extends": "fighter" }, { "id": "right", "extends": "fighter" } ] }})",
        "pair.json");
    Object& pair = Instantiate(*templates.Find("pair"));
    for (const auto& side : pair.Children()) EXPECT_EQ(side->Find<Fighter>()->hand->Parent(), side.get());
}

TEST_F(TemplateTest, ACopyCanUsePartsAroundIt) {
    templates.Load(R"({"list": { "children": [
        { "id": "bar", "Bar": {} },
        { "id": "cell", "Fighter": { "bar": "bar" } } ] }})",
                   "list.json");
    Object& list = Instantiate(*templates.Find("list"));
    Object& copy = InstantiateCopy(*list.FindObject("cell"), list);
    EXPECT_EQ(copy.Find<Fighter>()->bar.Get(), list.FindObject("bar")->Find<Bar>());
}

TEST_F(TemplateTest, ANewLifeIncludesPartsButNotAddedChildren) {
    Object& fighter = Instantiate(*templates.Find("fighter"));
    Object& guest = Instantiate(*templates.Find("boss"), fighter.FindObject("hand"));
    Handle<Object> whole(fighter), part(fighter.FindObject("bar")), visitor(guest);
    fighter.BeginNewLife();
    EXPECT_FALSE(whole);
    EXPECT_FALSE(part);
    EXPECT_TRUE(visitor);
}

}
