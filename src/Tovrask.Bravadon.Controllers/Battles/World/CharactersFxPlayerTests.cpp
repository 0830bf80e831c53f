#include "Tovrask.Bravadon.Controllers/Battles/World/CharactersFxPlayer.h"

#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"
#include "Tovrask.Bravadon.Views/Effects/FxPlayer.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

struct Character : Views::ICharacterWorldView
{
    explicit Character(Views::FxPlayer& effects) : effects(effects)
    {
        for (Views::FxComponent* fx : effects.GetAllFxs())
            subscriptions.push_back(
                fx->OnStopped.Subscribe([this](Views::FxComponent* stopped) { OnFxStopped.Raise(this, stopped); }));
    }

    Views::FxPlayer& effects;

    bool IsEnabled() const override { return effects.IsActiveInHierarchy(); }
    Views::IFxPlayer& FxPlayer() override { return effects; }

private:
    Subscriptions subscriptions;
};

using Names = std::vector<std::string>;

struct CharactersFxPlayerTest : testing::Test
{
    static constexpr int FramesOfAnEffect = 60;

    Host::Testing::TestStage test;
    Timers::HeartbeatSystem heartbeat{test.frames};
    // Death has the highest priority.
    Views::FxPlayer& effects = test.Load<Views::FxPlayer>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        FxPlayer {
            ChampionDeathFxComponent { objectName: "death"; priority: 1; Director { asset: Timeline { duration: 1 } } }
            ChampionAttackFxComponent { objectName: "attack"; priority: 5; Director { asset: Timeline { duration: 1 } } }
            ChampionJumpFxComponent {
                objectName: "jump"
                priority: 3
                minimumDelay: 0.5
                maximumDelay: 0.5
                Director { asset: Timeline { duration: 1 } }
            }
        })");
    Character character{effects};
    CharactersFxPlayer player;

    CharactersFxPlayerTest() { player.OnCharacterCreated(character); }

    template<class T>
    void Play()
    {
        player.PlayFx(&character, std::make_shared<T>());
    }

    Names PlayingEffects() const
    {
        Names names;
        for (const Views::FxComponent* fx : effects.GetAllFxs())
            if (fx->IsPlaying())
                names.push_back(fx->Name());
        return names;
    }
};

}

TEST_F(CharactersFxPlayerTest, PlaysTheEffectWithTheHighestPriority)
{
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(PlayingEffects(), Names{"attack"});
    Play<Views::ChampionDeathFxData>();
    EXPECT_EQ(PlayingEffects(), Names{"death"}) << "Death has a higher priority than an attack.";
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(PlayingEffects(), Names{"death"});

    test.Step(FramesOfAnEffect + 10);
    EXPECT_EQ(PlayingEffects(), Names{}) << "The attack was dropped and does not follow.";
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(PlayingEffects(), Names{"attack"}) << "An effect that has ended does not stop others.";
}

TEST_F(CharactersFxPlayerTest, RecycledCharacterForgetsItsDelayedEffect)
{
    Play<Views::ChampionJumpFxData>(); // starts after half a second
    EXPECT_EQ(PlayingEffects(), Names{"jump"}) << "An effect also counts as playing during its delay.";
    Views::FxComponent& jump = *effects.GetFxComponent(Views::ChampionJumpFxData()).front();
    const Subscription begin = jump.OnPlay.Subscribe([] { ADD_FAILURE() << "The delayed effect must not begin."; });

    effects.SetActive(false); // The character returns to its pool.
    effects.SetActive(true);  // The character is used again.
    test.Step(60);            // one second, so the delay is over
    EXPECT_EQ(PlayingEffects(), Names{});
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(PlayingEffects(), Names{"attack"}) << "The forgotten effect does not stop other effects.";
}

TEST_F(CharactersFxPlayerTest, OnlyMandatoryEffectsMustExist)
{
    const auto missingEffect = std::make_shared<Views::ChampionExplodedFxData>();
    EXPECT_NO_THROW(player.PlayFx(&character, missingEffect));
    missingEffect->IsMandatoryVfx = true;
    EXPECT_THROW(player.PlayFx(&character, missingEffect), NotImplementedException);
    EXPECT_NO_THROW(player.PlayFx(nullptr, missingEffect)) << "A character without a view needs no effects.";
}

}
