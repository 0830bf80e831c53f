#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Armies/IFormationConstraint.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct PlayerUserData;
struct TournamentData;
}

namespace Tovrask::Bravadon::Simulation
{
struct SynergyBase;
}

namespace Tovrask::Bravadon::Logic
{

class IArmySizeLimitModel;

// The first champions of the army are within the size limit. All champions after them exceed it.
class ArmySizeLimitFormationConstraint : public IFormationConstraint
{
public:
    ArmySizeLimitFormationConstraint(Ref<Data::ArmyData> army, const IArmySizeLimitModel& armySizeLimit)
        : army(std::move(army)), armySizeLimit(armySizeLimit)
    {
    }

    bool IsChampionExceedingArmyLimit(const Data::PlacedChampionData& champion) const override;
    int GetCurrentAffectedChampionsAmount() const override;
    bool CanAddChampion(const Data::PlacedChampionData& champion) const override;

private:
    const Ref<Data::ArmyData> army;
    const IArmySizeLimitModel& armySizeLimit;
};

// Limits the number of champions of a class or origin. 0 forbids them.
class ClassOriginLimitFormationConstraint : public IFormationConstraint
{
public:
    ClassOriginLimitFormationConstraint(Ref<Data::PlayerUserData> player, int allowedChampions,
        const Simulation::SynergyBase& classOrOrigin, const Config::ChampionsCatalog& champions)
        : player(std::move(player)),
          allowedChampions(allowedChampions),
          classOrOrigin(classOrOrigin),
          champions(champions)
    {
    }

    bool IsChampionExceedingArmyLimit(const Data::PlacedChampionData& champion) const override;
    int GetCurrentAffectedChampionsAmount() const override;
    bool CanAddChampion(const Data::PlacedChampionData& champion) const override;

private:
    bool HasTargetClassOrOrigin(std::string_view championId) const;

    const Ref<Data::PlayerUserData> player;
    const int allowedChampions;
    const Simulation::SynergyBase& classOrOrigin;
    const Config::ChampionsCatalog& champions;
};

// Excludes champions that have used up their battles in the tournament.
class StaminaFormationConstraint : public IFormationConstraint
{
public:
    StaminaFormationConstraint(Ref<Data::ArmyData> army, Ref<Data::TournamentData> currentTournament)
        : army(std::move(army)), currentTournament(std::move(currentTournament))
    {
    }

    bool IsChampionExceedingArmyLimit(const Data::PlacedChampionData& champion) const override;
    int GetCurrentAffectedChampionsAmount() const override;
    bool CanAddChampion(const Data::PlacedChampionData& champion) const override;

private:
    const Ref<Data::ArmyData> army;
    const Ref<Data::TournamentData> currentTournament;
};

}
