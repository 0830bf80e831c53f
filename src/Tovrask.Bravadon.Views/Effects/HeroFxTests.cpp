#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxComponents.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct HeroFxTest : ViewTest
{
    static constexpr float PlayersEdge = 0; // of the board
    static constexpr float OpponentsEdge = 10;
    HeroWorldView& hero = Create<HeroWorldView>(AssetReference("views/Characters/Hero"));

    // Plays the hero's ability. Returns the object from which the magic comes.
    const Host::WorldObject& PlayMagic(const char* heroId, bool isPlayer)
    {
        hero.SetCharacter(heroId);
        const auto data = std::make_shared<HeroAbilityFxData>();
        data->Hero = &hero;
        data->IsPlayer = isPlayer;
        data->BoardAllyPosition = {3, 0, isPlayer ? PlayersEdge : OpponentsEdge};
        data->BoardEnemyPosition = {3, 0, isPlayer ? OpponentsEdge : PlayersEdge};
        FxComponent& magic = *hero.FxPlayer().GetFxComponent(*data).front();
        magic.Play(data);
        return *magic.property("fxToMove").value<Host::WorldObject*>();
    }
};

TEST_F(HeroFxTest, MagicComesFromTheEdgeOfTheAffectedHalf)
{
    const std::tuple<const char*, bool, float> cases[] = {
        // Ice hurts the hero's enemies.
        {"IceHero", /*isPlayer=*/true, OpponentsEdge},
        {"IceHero", /*isPlayer=*/false, PlayersEdge},
        // Light and the undead help the hero's allies.
        {"LightHero", /*isPlayer=*/true, PlayersEdge},
        {"LightHero", /*isPlayer=*/false, OpponentsEdge},
        {"UndeadHero", /*isPlayer=*/true, PlayersEdge},
        {"UndeadHero", /*isPlayer=*/false, OpponentsEdge},
    };
    for (const auto& [id, isPlayer, edge] : cases)
    {
        SCOPED_TRACE(std::string(id) + (isPlayer ? " of the player" : " of the opponent"));
        const Host::WorldObject& magic = PlayMagic(id, isPlayer);
        EXPECT_NEAR(magic.Position().z, edge, 0.001);
        const float towardsTheMiddle = edge == PlayersEdge ? 1 : -1;
        EXPECT_NEAR(magic.Forward().z, towardsTheMiddle, 0.001);
    }
}

}

}
