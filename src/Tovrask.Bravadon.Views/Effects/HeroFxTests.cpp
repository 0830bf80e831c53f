#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxComponents.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using HeroFxTest = ViewTest;

TEST_F(HeroFxTest, MagicFallsOnTheRightHalfAndComesFromItsEdge)
{
    auto& hero = Create<HeroWorldView>(AssetReference("views/Characters/Hero"));
    const std::tuple<const char*, bool, float, float> cases[] = {
        {"IceHero", true, 10, -1}, // hurts enemies; the player's enemies stand at the top
        {"IceHero", false, 0, 1},
        {"LightHero", true, 0, 1}, // helps allies
        {"LightHero", false, 10, -1},
        {"UndeadHero", true, 0, 1},
        {"UndeadHero", false, 10, -1},
    };
    for (const auto& [id, isPlayer, edge, direction] : cases)
    {
        SCOPED_TRACE(std::string(id) + (isPlayer ? " of the player" : " of the opponent"));
        hero.SetCharacter(id);
        const auto data = std::make_shared<HeroAbilityFxData>();
        data->Hero = &hero;
        data->IsPlayer = isPlayer;
        data->BoardAllyPosition = {3, 0, isPlayer ? 0.f : 10.f};
        data->BoardEnemyPosition = {3, 0, isPlayer ? 10.f : 0.f};
        FxComponent& magic = *hero.FxPlayer().GetFxComponent(*data).front();
        magic.Play(data);
        const auto& place = *magic.property("fxToMove").value<Host::WorldObject*>();
        EXPECT_NEAR(place.Position().z, edge, 0.001);
        EXPECT_NEAR(place.Forward().z, direction, 0.001);
    }
}

}

}
