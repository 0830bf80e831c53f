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

LeagueIntermediateRewardData::LeagueIntermediateRewardData(Data::LeagueMapData leagueMapData, std::string rewardId,
    LeaguesMapMilestoneType rewardType, int currencyAmount, float normalizedValue, int progressionAmount,
    bool flippedIcon)
    : LeagueMapData(std::move(leagueMapData)),
      RewardId(std::move(rewardId)),
      RewardType(rewardType),
      CurrencyAmount(currencyAmount),
      NormalizedValue(normalizedValue),
      ProgressionAmount(progressionAmount),
      FlippedIcon(flippedIcon),
      // The player's data lists the claimed rewards by this hash.
      ComputedHash(Sha1(LeagueMapData.LeagueId + RewardId + std::to_string(CurrencyAmount)))
{
}

}
