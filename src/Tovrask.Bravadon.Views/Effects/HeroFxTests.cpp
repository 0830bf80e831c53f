#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxComponents.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using HeroFxTest = ViewTest;

TEST_F(HeroFxTest, MagicComesFromTheEdgeOfTheAffectedHalf)
{
    constexpr float Bottom = 0; // the player's edge of the board
    constexpr float Top = 10;
    const std::tuple<const char*, bool, float> cases[] = {
        // Ice hurts the hero's enemies.
        {"IceHero", /*isPlayer=*/true, Top},
        {"IceHero", /*isPlayer=*/false, Bottom},
        // Light and the undead help the hero's allies.
        {"LightHero", /*isPlayer=*/true, Bottom},
        {"LightHero", /*isPlayer=*/false, Top},
        {"UndeadHero", /*isPlayer=*/true, Bottom},
        {"UndeadHero", /*isPlayer=*/false, Top},
    };
    auto& hero = Create<HeroWorldView>(AssetReference("views/Characters/Hero"));
    for (const auto& [id, isPlayer, edge] : cases)
    {
        SCOPED_TRACE(std::string(id) + (isPlayer ? " of the player" : " of the opponent"));
        hero.SetCharacter(id);
        const auto data = std::make_shared<HeroAbilityFxData>();
        data->Hero = &hero;
        data->IsPlayer = isPlayer;
        data->BoardAllyPosition = {3, 0, isPlayer ? Bottom : Top};
        data->BoardEnemyPosition = {3, 0, isPlayer ? Top : Bottom};
        FxComponent& magic = *hero.FxPlayer().GetFxComponent(*data).front();
        magic.Play(data);

        const auto& place = *magic.property("fxToMove").value<Host::WorldObject*>();
        EXPECT_NEAR(place.Position().z, edge, 0.001);
        const float towardsTheMiddle = edge == Bottom ? 1 : -1;
        EXPECT_NEAR(place.Forward().z, towardsTheMiddle, 0.001);
    }
}

}

}
