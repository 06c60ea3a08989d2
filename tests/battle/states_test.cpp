#include "battle/fighters/actor/character_state_controller.h"

#include "tests/battle/battle_fixture.h"

namespace {

using State = CharacterStateType;

class StatesTest : public BattleTest {
public:
    // Adds an enemy without behaviour: only the test changes its state.
    CharacterBridge& AddPuppet() {
        CharacterBridge& puppet = AddEnemy(1, 8);
        puppet.SetTarget(Hero());
        puppet.GetObject().Find<CharacterBehaviour>()->SetEnabled(false);
        return puppet;
    }
    static State Step(CharacterBridge& puppet) {
        auto& controller = *puppet.CharacterStateController;
        controller.Update(1 / 60.0f);
        return controller.CurrentState()->CharacterStateType();
    }
    static void Enter(CharacterBridge& puppet, State state) {
        puppet.CharacterStateController->EnqueueTransition(state);
        EXPECT_EQ(Step(puppet), state);
        puppet.Actions() = {};
    }
};

TEST_F(StatesTest, TheNextStateFollowsFromTheActionsOfTheFighter) {
    constexpr Vector2 still, left{-1, 0};
    struct Case {
        std::string name;
        State from;
        CharacterActions actions;
        State next;
    };
    for (const Case& each : {
             Case{"rests", State::Idle, {}, State::Idle},
             Case{"sets out", State::Idle, {.movement = left}, State::Run},
             Case{"strikes rather than walks",
                  State::Idle,
                  {.canAttack = true, .movement = left},
                  State::Attack},
             Case{"rests between two strikes", State::Idle, {true, true, false, false, left}, State::Idle},
             Case{"cannot dig", State::Idle, {.isDig = true}, State::Idle},
             Case{"walks on", State::Run, {.movement = left}, State::Run},
             Case{"stops", State::Run, {.movement = still}, State::Idle},
             Case{"has arrived", State::Run, {.canAttack = true, .movement = left}, State::Attack},
             Case{"finishes his strike", State::Attack, {.movement = left}, State::Attack},
             Case{"freezes in his strike", State::Attack, {.isAttack = true, .freeze = true}, State::Freeze},
             Case{"freezes in his step", State::Run, {.freeze = true, .movement = left}, State::Freeze},
             Case{"stays frozen", State::Freeze, {.canAttack = true, .freeze = true}, State::Freeze},
             Case{"thaws", State::Freeze, {.canAttack = true}, State::Idle},
         }) {
        SCOPED_TRACE(each.name);
        CharacterBridge& puppet = AddPuppet();
        Enter(puppet, each.from);
        puppet.Actions() = each.actions;
        EXPECT_EQ(Step(puppet), each.next);
        if (each.next == State::Freeze) EXPECT_FALSE(puppet.Actions().canAttack || puppet.Actions().isAttack);
    }
}

TEST_F(StatesTest, DeathComesBeforeAllStatesExceptQueuedOnes) {
    for (State from : {State::Idle, State::Run, State::Attack, State::Freeze}) {
        SCOPED_TRACE(ToText(from));
        CharacterBridge& puppet = AddPuppet();
        Enter(puppet, from);
        puppet.Actions() = {.canAttack = true, .freeze = true};
        puppet.CharacterStatsBridge->ChangePercentHealth(0);
        EXPECT_FALSE(puppet.CharacterStateController->EnqueueTransition(State::Skull))
            << "the fighter does not have this state";
        EXPECT_TRUE(puppet.CharacterStateController->EnqueueTransition(State::Idle)) << "the end of a strike";
        EXPECT_EQ(Step(puppet), State::Idle);
        EXPECT_EQ(Step(puppet), State::Die);
    }
}

}
