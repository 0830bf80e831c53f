#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"

namespace Tovrask::Bravadon::Logic
{

bool UnlockablesUnlockModel::IsUnlockableEnabled(const std::string& id) const
{
    return Milestones().IsUnlockableEnabled(id);
}

bool UnlockablesUnlockModel::IsUnlockableUnlockedThroughPersistence(const std::string& id) const
{
    return IsUnlockableUnlockedThroughPersistance(*user.CurrentPlayer(), id);
}

bool UnlockablesUnlockModel::IsUnlockableUnlockedByProgression(const std::string& id) const
{
    return IsUnlockableReached(*user.CurrentPlayer(), catalogs, Milestones(), id);
}

bool UnlockablesUnlockModel::IsUnlocked(const std::string& id) const
{
    return IsUnlockableUnlockedThroughPersistence(id) || IsUnlockableUnlockedByProgression(id);
}

int UnlockablesUnlockModel::GetPointRequirementByUnlockableId(const std::string& id) const
{
    return std::max(0, Milestones().FindPointsRequiredById(id));
}

std::string UnlockablesUnlockModel::GetPrestigePointsSpriteText() const
{
    return Need(catalogs.CurrenciesCatalog->prestigePointsEntry).FormattedSpriteText();
}

LeagueIntermediateMilestonesList UnlockablesUnlockModel::Milestones() const
{
    return LeagueIntermediateMilestonesList(configurations);
}

}
