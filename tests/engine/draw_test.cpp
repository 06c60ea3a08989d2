#include "engine/draw.h"

#include "engine/engine.h"
#include "tests/engine/engine_fixture.h"

namespace {

class DrawTest : public EngineTest {
public:
    DrawTest() {
        sprite.fill = {0, 0, 0, 1, 1, {-5, -5, 10, 10}};
        sprite.size = {10, 10};
        camera = &Single<Scene>().Create("camera", &world).Add<Camera>();
    }
    Object& Picture(Object& parent, Vector2 position) {
        Object& object = Single<Scene>().Create("picture", &parent);
        object.SetPosition(position);
        object.Add<SpriteView>().sprite = &sprite;
        return object;
    }
    // Returns the left edges of all quads, in the order in which they are drawn.
    std::vector<int> Order() {
        const DrawList& list = Single<Painter>().Paint();
        std::vector<int> order;
        for (size_t first = 0; first < list.vertices.size(); first += 4) {
            order.push_back(static_cast<int>(std::lround(list.vertices[first].x)) + 5);
        }
        return order;
    }
    Sprite sprite;
    Object& world = Single<Scene>().Create("world");
    Camera* camera;
};

TEST_F(DrawTest, ScreenUnitsBecomePixels) {
    Single<Screen>().SetPixels(540, 1170);
    EXPECT_FLOAT_EQ(Single<Screen>().Height(), 2340);
    Picture(world, {100, 2340 - 50});
    const DrawList& list = Single<Painter>().Paint();
    ASSERT_EQ(list.vertices.size(), 4u);
    EXPECT_FLOAT_EQ(list.vertices[0].x, 47.5f);
    EXPECT_FLOAT_EQ(list.vertices[0].y, 22.5f);
}

TEST_F(DrawTest, WideWindowsShowMoreOnBothSides) {
    Single<Screen>().SetPixels(1920, 1920);
    EXPECT_EQ(Single<Screen>().Bounds(), (Rect{-420, 0, 1920, 1920}));
}

TEST_F(DrawTest, PicturesThatDoNotOverlapAreDrawnPageByPage) {
    std::array<Sprite, 3> pages{sprite, sprite, sprite};
    for (int page = 0; page < 3; ++page) pages[page].fill.page = page;
    auto draw = [&](int page, Vector2 position) {
        Picture(world, position).Find<SpriteView>()->sprite = &pages[page];
    };
    for (int cell = 0; cell < 3; ++cell) {
        draw(0, {static_cast<float>(cell) * 100 + 100, 900});  // frame, icon and number
        draw(1, {static_cast<float>(cell) * 100 + 102, 900});
        draw(2, {static_cast<float>(cell) * 100 + 104, 900});
    }
    draw(0, {302, 904});  // over the last one
    EXPECT_EQ(Order(), (std::vector{100, 200, 300, 102, 202, 302, 104, 204, 304, 302}));
    EXPECT_EQ(Single<Painter>().List().batches.size(), 4u);
}

TEST_F(DrawTest, LaterChildrenLieOverEarlierOnesUnlessAGroupHasAnOrder) {
    Object& behind = Picture(world, {10, 0});
    Object& group = Single<Scene>().Create("group", &world);
    Picture(group, {20, 0});
    Picture(world, {30, 0});
    EXPECT_EQ(Order(), (std::vector{10, 20, 30}));
    DrawGroup& front = group.Add<DrawGroup>();
    front.hasOrder = true;
    front.order = 5;
    EXPECT_EQ(Order(), (std::vector{10, 30, 20}));
    behind.SetActive(false);
    front.alpha = 0;
    EXPECT_EQ(Order(), (std::vector{30}));
}

TEST_F(DrawTest, CamerasTurnWorldPointsIntoScreenPointsAndBack) {
    camera->height = 10;
    camera->GetObject().SetPosition({3, 1});
    Vector2 screen = camera->WorldToScreen({3, 6});
    EXPECT_NEAR(screen.x, 540, 0.01);
    EXPECT_NEAR(screen.y, 1920, 0.01);
    EXPECT_NEAR(camera->ScreenToWorld(screen).y, 6, 0.001);
}

TEST_F(DrawTest, StretchedPicturesKeepTheirBorders) {
    sprite.slice = {2, 2, 2, 2};
    Picture(world, {50, 50}).Find<SpriteView>()->size = {40, 20};
    const DrawList& list = Single<Painter>().Paint();
    ASSERT_EQ(list.vertices.size(), 36u);
    EXPECT_NEAR(list.vertices[1].x - list.vertices[0].x, 2, 1e-3);
    EXPECT_NEAR(list.vertices[5].x - list.vertices[4].x, 36, 1e-3);
    EXPECT_NEAR(list.vertices[1].u, 0.2, 1e-5);
}

// Otherwise a thin line shows between them at some sizes.
TEST_F(DrawTest, ThePartsOfAPanelShareTheirCorners) {
    sprite.slice = {2, 2, 2, 2};
    Object& panel = Picture(world, {540, 960});
    panel.Find<SpriteView>()->size = {401, 233};
    for (float scale = 0.7f; scale < 1.1f; scale += 0.013f) {
        panel.SetScale(scale);
        std::set<std::pair<float, float>> corners;
        for (const DrawVertex& corner : Single<Painter>().Paint().vertices)
            corners.emplace(corner.x, corner.y);
        EXPECT_EQ(corners.size(), 16u) << scale;
    }
}

TEST_F(DrawTest, RoundEndsGrowWithTheHeight) {
    sprite.slice = {5, 5, 5, 5};
    Picture(world, {50, 50}).Find<SpriteView>()->size = {80, 20};
    const DrawList& list = Single<Painter>().Paint();
    EXPECT_NEAR(list.vertices[1].x - list.vertices[0].x, 10, 1e-3);
}

TEST_F(DrawTest, AReturnedPageIsUsedForTheNextCamera) {
    RegisterEngineComponents();
    Single<Templates>().Load(R"({"photographer": {"Camera": {"pictureSize": [64, 32]}}})", "photographer");
    const TemplateNode& photographer = *Single<Templates>().Find("photographer");
    auto takePicture = [&] {
        Object& object = Instantiate(photographer);
        int page = object.Find<Camera>()->Picture()->fill.page;
        object.Destroy();
        return page;
    };
    int first = takePicture();
    InstantiateAsleep(photographer).Destroy();  // a camera that never ran
    EXPECT_EQ(takePicture(), first);
}

}
