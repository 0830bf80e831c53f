#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(BattlePassProgressData, Record,
    FIELD(StartTime),
    FIELD(Points),
    FIELD(ClaimedFreeRewards),
    FIELD(ClaimedPremiumRewards))

RECORD(BattlePassData, Record,
    FIELD(Id),
    FIELD(StartTime),
    FIELD(EndTime),
    FIELD(HasPremium),
    FIELD(AmountPerRank),
    FIELD(PremiumUnlockTierPrice),
    FIELD(PremiumQuestPointsMultiplier),
    FIELD(ValueBattlePassText),
    FIELD(FreeRewards),
    FIELD(PremiumRewards),
    FIELD(IsFirstTierFree),
    FIELD(LastTimeCatchUpSeen),
    FIELD(FreeRerollArtifactClaimed),
    FIELD(FormerSeason),
    FIELD(PremiumSeasons))

RECORD(ChestBattlePassRewardData, BattlePassRewardData,
    FIELD(Chest),
    FIELD(ChestAmount))

RECORD(CurrencyBattlePassRewardData, BattlePassRewardData,
    FIELD(Currency))

RECORD(ChampionBattlePassRewardData, CurrencyBattlePassRewardData,
    FIELD(Champion))

RECORD(HeroBattlePassRewardData, CurrencyBattlePassRewardData,
    FIELD(Hero))

using BattlePassRewards = Classes<ChestBattlePassRewardData, CurrencyBattlePassRewardData, ChampionBattlePassRewardData,
    HeroBattlePassRewardData>;
RECORD_FAMILY(BattlePassRewardData, Record, BattlePassRewards,
    FIELD(Claimed))

std::string ChestBattlePassRewardData::Id() const { return Need(Chest).id; }

std::string CurrencyBattlePassRewardData::Id() const { return Currency->Id(); }

int CurrencyBattlePassRewardData::Amount() const { return Currency->Amount; }

}
