#pragma once

#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
}

namespace Tovrask::Bravadon::Networking
{
struct SocialTournamentParams;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace LocalServer
{

struct InventedPlayer;

// Plays a friendly tournament for an invented friend. Gets the same champions as the player, then chooses and places an
// army for each round.
class InventedFriend
{
public:
    InventedFriend(GameServer& server, const InventedPlayer& player,
        const Tovrask::Bravadon::Networking::SocialTournamentParams& rules);

    Base::Ref<Tovrask::Bravadon::Networking::ArmySchema> PlaceArmy();

private:
    void UseStamina(const Tovrask::Bravadon::Networking::ArmySchema& army) const;
    std::vector<std::string> ChooseCharacters() const;

    GameServer& server;
    const double skill;
    const int armySize;
    const Tovrask::Bravadon::Simulation::BoardSpecification& board;
    Tovrask::FixedPoint::Random random;
    const Base::Ref<Tovrask::Bravadon::Data::ArmyCollectionData> dealt;
};

}
