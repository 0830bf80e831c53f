#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"

#include <memory>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct TournamentModifierCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Simulation
{
struct SynergyBase;
}

namespace Tovrask::Bravadon::Logic
{
class IChampionPositioner;
class IFormationConstraint;

// A rule that a tournament adds. Most rules do one of these things.
class ITournamentModifier
{
public:
    virtual ~ITournamentModifier() = default;

    virtual const Data::TournamentModifierData& GetData() const = 0;

    virtual void CreateBattleModifier(Data::ArmyData&) const {}
    virtual std::shared_ptr<IFormationConstraint> CreateConstraint() const { return nullptr; }
    virtual int ModifyArmyLimit(int currentLimit) const { return currentLimit; }
};

// The rules that the running tournament adds.
class TournamentModifiersModel
{
public:
    using Modifiers = std::vector<std::unique_ptr<ITournamentModifier>>;

    TournamentModifiersModel(Ref<Data::PlayerUserData> currentPlayer,
        const List<Ref<Data::TournamentModifierData>>& modifiers, const Config::Catalogs& catalogs);

    const Modifiers& GetCurrentModifiers() const { return modifiers; }

    int ModifyArmyLimit(int currentLimit) const;
    void RefreshFormationConstraints(IChampionPositioner& championPositioner) const;
    // Both sides fight under the same ones, and only these. There may be no opponent yet.
    void CreateBattleModifiers(Data::ArmyData* opponentArmy) const;

private:
    std::unique_ptr<ITournamentModifier> CreateModifier(const Ref<Data::TournamentModifierData>& data) const;
    const Simulation::SynergyBase& GetClassOrOriginSpecification(std::string_view classOriginId) const;

    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::Catalogs& catalogs;
    Modifiers modifiers;
};
}
