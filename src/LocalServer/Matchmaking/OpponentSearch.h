#pragma once

#include "LocalServer/GameServer.h"
#include "LocalServer/Matchmaking/InventedArmies.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"

namespace Tovrask::Bravadon::Config
{
struct RarityPowerLevelConfig;
struct TournamentCatalogEntry;
}

namespace LocalServer
{

struct InventedPlayer;

// Finds the opponents for one request. Their armies are as large as the player's and about as strong. They are weaker
// at the bottom of the ladder and in gauntlets.
class OpponentSearch
{
public:
    using Snapshot = Tovrask::Bravadon::Networking::BravadonSnapshotSchema;
    using Wish = Tovrask::Bravadon::Networking::BravadonGuildMatchingRequestSchema;

    // Throws a BadRequestException if the wish is invalid.
    OpponentSearch(GameServer& server, std::string uid, const Wish& wish);

    Base::List<Base::Ref<Snapshot>> Find();

private:
    std::vector<const InventedPlayer*> ChoosePlayers(size_t count);
    const std::string& SocialIdOf(const std::string& device) const;
    bool IsOfAnotherGuild(const std::string& socialId) const;
    Base::Ref<Snapshot> MakeSnapshot(const InventedPlayer& player) const;
    Base::List<Base::Ref<Snapshot>> FindGauntlet();
    bool IsForBeginners() const;
    double GetUsualStrength() const;
    std::vector<Base::Ref<Snapshot>> InventClassicOpponents();
    Base::List<Base::Ref<Snapshot>> FindClassic();
    std::vector<Base::Ref<Snapshot>> ChoosePosted();
    Base::Ref<Snapshot> ToOpponent(const Snapshot& posted) const;
    void MixInPosted(Base::List<Base::Ref<Snapshot>>& opponents);
    bool Fits(const Snapshot& posted) const;
    bool HasSimilarPower(const Snapshot& posted) const;

    int GetArmySize() const;
    float GetPowerPerLevel(const std::string& championId) const;
    float GetChampionPower(const Base::List<Base::Ref<Tovrask::Bravadon::Networking::ChampionSchema>>& champions) const;
    InventedArmies::Strength GetStrength(double strengthFactor, double skill) const;

    GameServer& server;
    const std::string uid;
    const Wish& wish;
    const Tovrask::Bravadon::Config::Catalogs& catalogs;
    const Tovrask::Bravadon::Logic::ApplicationConfigurations& tables;
    const Tovrask::Bravadon::Config::RarityPowerLevelConfig& powerLevels;
    const Tovrask::Bravadon::Config::TournamentCatalogEntry& mode;
    const int armySize;
    Tovrask::FixedPoint::Random random;
    InventedArmies armies;
};

}
