#include "app/developer/cheat_object.h"
#include "core/assets/auto_hide_pooled_object.h"
#include "core/assets/sort_layer.h"
#include "tests/windows/widget_fixture.h"
#include "windows/behaviours/anim_material_ui.h"

namespace {

class Behaviours : public WidgetTest {
public:
    Behaviours() {
        Single<Templates>().Load(
            R"({"blast": {"AutoHidePooledObject": {}}, "rain": {"AutoHideSpellEffect": {}}})", "test");
    }
    static AutoHidePooledObject& Spawn(const std::string& key, float lifeTime,
                                       std::function<void()> call = {}) {
        auto& effect = PoolService::Spawn<AutoHidePooledObject>(PoolType::VFX, key);
        effect.Initialize(lifeTime, std::move(call));
        return effect;
    }
};

TEST_F(Behaviours, AnEffectReturnsToItsPoolAndCallsBack) {
    int calls = 0;
    auto count = [&] { ++calls; };
    AutoHidePooledObject& effect = Spawn("blast", 0.5f, count);
    Pass(0.45);
    EXPECT_TRUE(effect.GetObject().IsActive());
    Pass(0.1);
    EXPECT_FALSE(effect.GetObject().IsActive());
    EXPECT_EQ(calls, 1);

    ASSERT_EQ(&Spawn("blast", 0.5f, count), &effect) << "it is used again";
    Pass(0.1);
    effect.DespawnVFX();
    ASSERT_EQ(&Spawn("blast", 0), &effect);
    Pass(5);
    EXPECT_TRUE(effect.GetObject().IsActive()) << "without a time it stays";
    EXPECT_EQ(calls, 1);
}

TEST_F(Behaviours, SpellEffectsEndWithTheWave) {
    AutoHidePooledObject& blast = Spawn("blast", 5);
    AutoHidePooledObject& rain = Spawn("rain", 5);
    WorldMessenger::Pub(DespawnEffectMessage());
    EXPECT_TRUE(blast.GetObject().IsActive());
    EXPECT_FALSE(rain.GetObject().IsActive());
}

TEST_F(Behaviours, ACancelledPulseReturnsToItsStartValue) {
    Show(R"({"id": "outline", "Sprite": {"picture": "ui/white"},
             "AnimMaterialUI": {"nameParamChange": "flash", "valueStart": 0.2, "valueEnd": 1, "duration": 1, "currentImage": "outline"}})");
    auto& pulse = Find<AnimMaterialUI>("outline");
    const float& flash = Find<SpriteView>("outline").flash;
    pulse.CancelAnim();
    EXPECT_EQ(flash, 0);
    pulse.ShowAnim();
    Pass(0.5);
    EXPECT_NEAR(flash, 0.6f, 0.02f);
    Pass(1);
    EXPECT_NEAR(flash, 0.6f, 0.02f);
    pulse.CancelAnim();
    Pass(1);
    EXPECT_FLOAT_EQ(flash, 0.2f);
}

TEST_F(Behaviours, DepthFollowsTheHeight) {
    Show(R"({"id": "enemy", "position": [0, -2.5], "DrawGroup": {}, "SortLayer": {}})");
    const DrawGroup& group = Find<DrawGroup>("enemy");
    EXPECT_EQ(group.order, 2500);
    Find("enemy").SetWorldPosition({0, 1.2f});
    Pass(0.6);
    EXPECT_EQ(group.order, 1200);
}

TEST_F(Behaviours, DeveloperObjectsShowOnlyInDeveloperMode) {
    PlayerService::IsCheating() = false;
    Show(R"({"id": "cheats", "CheatObject": {"targets": ["skip", "panel"]}, "children": [
             {"id": "skip"}, {"id": "panel", "Rect": {}, "CheatButton": {}}]})");
    EXPECT_FALSE(Find("skip").IsActive());
    PlayerService::IsCheating() = true;
    WorldMessenger::Pub(CheatStatusMessage());
    EXPECT_TRUE(Find("skip").IsActive());
    EXPECT_FALSE(Find("panel").IsActive()) << "there is no such window yet";
    Find("skip").Destroy();
    PassFrame();
    PlayerService::IsCheating() = false;
    WorldMessenger::Pub(CheatStatusMessage());
}

}
