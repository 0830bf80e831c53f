#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct CurrencyDocument;

struct BattlePassRewardDocument : Record
{
    bool Claimed = false;
    RECORD_TYPE
};

struct ChestBattlePassRewardDocument : BattlePassRewardDocument
{
    std::string ChestId;
    int Amount = 0;
    RECORD_TYPE
};

struct CurrencyBattlePassRewardDocument : BattlePassRewardDocument
{
    Ref<CurrencyDocument> Currency; // For champions and heroes, this currency is the character's cards.
    RECORD_TYPE
};

struct ChampionBattlePassRewardDocument : CurrencyBattlePassRewardDocument
{
    RECORD_TYPE
};

struct HeroBattlePassRewardDocument : CurrencyBattlePassRewardDocument
{
    RECORD_TYPE
};

struct BattlePassProgressDocument : Record
{
    std::optional<DateTime> StartTime;
    int Points = 0;
    List<int> ClaimedFreeRewards;
    List<int> ClaimedPremiumRewards;
    RECORD_TYPE
};

struct BattlePassDocument : Record
{
    std::string Id;
    std::optional<DateTime> StartTime;
    std::optional<DateTime> EndTime;
    bool HasPremium = false;
    int AmountPerRank = 0;
    int PremiumUnlockTierPrice = 0;
    float PremiumQuestPointsMultiplier = 0;
    int ValueBattlePassText = 0;
    List<Ref<BattlePassRewardDocument>> FreeRewards;
    List<Ref<BattlePassRewardDocument>> PremiumRewards;
    bool IsFirstTierFree = false;
    std::optional<DateTime> LastTimeCatchUpSeen;
    bool FreeRerollArtifactClaimed = false;
    Ref<BattlePassProgressDocument> FormerSeason;
    List<DateTime> PremiumSeasons;
    RECORD_TYPE
};

}
