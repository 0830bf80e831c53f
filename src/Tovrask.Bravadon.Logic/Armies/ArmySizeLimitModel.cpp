#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"

namespace Tovrask::Bravadon::Logic
{

int ArmySizeLimitModel::GetArmySizeLimit() const
{
    if (isUsingOpponentFormation) // The player fights with exactly the opponent's champions.
        return static_cast<int>(army->Champions.size());

    const LeagueIntermediateMilestonesList milestones(configurations);
    int limit = modifiers.ModifyArmyLimit(GetUnlockedArmySize(*user.CurrentPlayer(), catalogs, milestones));
    for (const auto& artifact : army->Artifacts)
        limit += Need(Need(catalogs.ArtifactsCatalog).GetEntry(artifact->Id)).GetArmySizeIncrease();
    return limit;
}

}
