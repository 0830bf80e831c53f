#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct PlayerUserData;
struct TournamentModifierData;
}

namespace Tovrask::Bravadon::Logic
{

class IChampionPositioner;

// The extra rules of a tournament: which champions may fight, how many, and what makes them stronger.
class TournamentModifiersModel
{
public:
    using Modifiers = List<Ref<Data::TournamentModifierData>>;

    TournamentModifiersModel(
        Ref<Data::PlayerUserData> currentPlayer, Modifiers modifiers, const Config::Catalogs& catalogs)
        : currentPlayer(std::move(currentPlayer)), modifiers(std::move(modifiers)), catalogs(catalogs)
    {
    }

    const Modifiers& GetCurrentModifiers() const { return modifiers; }
    void ReloadModifiers(Modifiers changed) { modifiers = std::move(changed); } // for developers

    int ModifyArmyLimit(int currentLimit) const;
    void RefreshFormationConstraints(IChampionPositioner& championPositioner) const;
    // Gives both armies the same battle modifiers, and removes all others.
    void CreateBattleModifiers(Data::ArmyData* opponentArmy) const;

private:
    void ReplaceBattleModifiers(Data::ArmyData& army) const;

    const Ref<Data::PlayerUserData> currentPlayer;
    Modifiers modifiers;
    const Config::Catalogs& catalogs;
};

}
