#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"
#include "Tovrask.Bravadon.Simulation/Verification/SimulationStateVerifier.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Simulation
{

// Stored sessions of earlier versions must still match.
TEST(Verification, HashesHaveFixedValues)
{
    EXPECT_EQ(HashOf(std::string_view("")), 757602046);
    EXPECT_EQ(HashOf(std::string_view("abc")), -320589142);

    TransformComponent transform;
    transform.ComponentId = 0;
    transform.EntityId = 2;
    transform.Position = FixVec2(1, 2);
    transform.Forward = FixVec2(0, 1);
    EXPECT_EQ(transform.GetVerificationHash(), -1590542469);
}

TEST(Verification, RecordsAHashForEachFrameOfABattle)
{
    SimulationSignals signals;
    const BattleSpecification battleSpecification;
    SynergyProvider synergyProvider{{}};
    SimulationSystemData data{Fix::Ratio(1, 60), signals, battleSpecification, synergyProvider, false};
    SimulationStateVerifier verifier(data, signals);
    verifier.VerifyFrame();
    EXPECT_FALSE(verifier.CurrentSession()) << "The battle has not started yet.";

    // Three frames of a battle: with an object, with its new position, and without the object.
    data.SetSimulationState(SimulationState::Battle);
    TransformComponent& transform = data.EcsWorld.CreateEntity().AddOrGetComponent<TransformComponent>();
    verifier.VerifyFrame();
    transform.Position.X += Fix::Epsilon;
    verifier.VerifyFrame();
    transform.Entity.Destroy();
    verifier.VerifyFrame();

    // A frame after the battle.
    data.SetSimulationState(SimulationState::EndBattle);
    verifier.VerifyFrame();

    const std::vector<int32_t>& hashes = verifier.CurrentSession()->VerificationHashes();
    ASSERT_EQ(hashes.size(), 3u) << "Frames before and after the battle are not recorded.";
    EXPECT_NE(hashes[0], hashes[1]) << "The smallest difference changes the hash.";
    EXPECT_EQ(hashes[2], 0) << "The object no longer counts, although its memory is kept for the next object.";
    EXPECT_EQ(
        verifier.CurrentSession()->ToString(), std::to_string(hashes[0]) + "\n" + std::to_string(hashes[1]) + "\n0");
}

}
