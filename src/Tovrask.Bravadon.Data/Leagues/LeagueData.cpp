#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"

#include "Base/Hash.h"

namespace Tovrask::Bravadon::Data
{

RECORD(LeagueData, Record,
    FIELD(ActiveLeagueId),
    FIELD(UnlockedLeagues),
    FIELD(ObtainedHashRewards),
    FIELD(LeagueStartPrestigePoints),
    FIELD(LeagueEndPrestigePoints))

std::string GetHashOfClaimedReward(const std::string& leagueId, const std::string& rewardId, int amount)
{
    return Sha1(leagueId + rewardId + std::to_string(amount));
}

}
