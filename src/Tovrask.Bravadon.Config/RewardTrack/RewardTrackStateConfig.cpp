#include "Tovrask.Bravadon.Config/RewardTrack/RewardTrackStateConfig.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(RewardTrackStateConfig, StateConfig,
    FIELD(linkedCurrencyConfig),
    FIELD(rewardTrackPointsCurrency),
    FIELD(leaguePointsCurrency),
    FIELD(maxLevelReplacementCurrency))

}
