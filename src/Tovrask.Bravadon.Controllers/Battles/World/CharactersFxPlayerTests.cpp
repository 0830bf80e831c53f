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

struct CharactersFxPlayerTest : testing::Test
{
    Host::Testing::TestStage test;
    Timers::HeartbeatSystem heartbeat{test.frames};
    // Each effect takes a second. Death has the highest priority.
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

    std::string Playing() const
    {
        std::string names;
        for (const Views::FxComponent* fx : effects.GetAllFxs())
            if (fx->IsPlaying())
                names += fx->Name() + " ";
        return names;
    }
};

}

TEST_F(CharactersFxPlayerTest, PlaysTheEffectWithTheHighestPriority)
{
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(Playing(), "attack ");
    Play<Views::ChampionDeathFxData>();
    EXPECT_EQ(Playing(), "death ");
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(Playing(), "death ");

    test.Step(70);
    EXPECT_EQ(Playing(), "") << "The attack was dropped and does not follow.";
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(Playing(), "attack ") << "An effect that has ended does not stop others.";
}

TEST_F(CharactersFxPlayerTest, RecycledCharacterForgetsItsDelayedEffect)
{
    Play<Views::ChampionJumpFxData>();
    EXPECT_EQ(Playing(), "jump ") << "An effect also counts as playing during its delay.";

    effects.SetActive(false); // The character returns to its pool.
    effects.SetActive(true);
    test.Step(60);
    EXPECT_EQ(Playing(), "");
    Play<Views::ChampionAttackFxData>();
    EXPECT_EQ(Playing(), "attack ");
}

TEST_F(CharactersFxPlayerTest, OnlyMandatoryEffectsMustExist)
{
    const auto missingEffect = std::make_shared<Views::ChampionExplodedFxData>();
    player.PlayFx(&character, missingEffect);
    missingEffect->IsMandatoryVfx = true;
    EXPECT_THROW(player.PlayFx(&character, missingEffect), NotImplementedException);
    player.PlayFx(nullptr, missingEffect); // Nothing happens if the character has no view.
}

}
