#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
struct ChestCatalogEntry;
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;

struct BattlePassRewardData : Record
{
    bool Claimed = false;
    RECORD_TYPE

    virtual std::string Id() const = 0;
    virtual int Amount() const = 0;
};

struct ChestBattlePassRewardData : BattlePassRewardData
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    int ChestAmount = 0;
    RECORD_TYPE

    std::string Id() const override;
    int Amount() const override { return ChestAmount; }
};

struct CurrencyBattlePassRewardData : BattlePassRewardData
{
    Ref<CurrencyData> Currency;
    RECORD_TYPE

    std::string Id() const override;
    int Amount() const override;
};

// A reward of cards for a champion. These cards are the currency.
struct ChampionBattlePassRewardData : CurrencyBattlePassRewardData
{
    const Config::ChampionCatalogEntry* Champion = nullptr;
    RECORD_TYPE
};

// A reward of cards for a hero. These cards are the currency.
struct HeroBattlePassRewardData : CurrencyBattlePassRewardData
{
    const Config::HeroCatalogEntry* Hero = nullptr;
    RECORD_TYPE
};

// How far the player has come in a season.
struct BattlePassProgressData : Record
{
    std::optional<DateTime> StartTime;
    int Points = 0;
    List<int> ClaimedFreeRewards; // indexes of the rewards
    List<int> ClaimedPremiumRewards;
    RECORD_TYPE
};

// The season that the player plays.
struct BattlePassData : Record
{
    static constexpr int LatePurchaseDaysWindow = 1;

    std::string Id;
    std::optional<DateTime> StartTime;
    std::optional<DateTime> EndTime;
    bool HasPremium = false;
    int AmountPerRank = 0; // Battle points for one tier.
    int PremiumUnlockTierPrice = 0;
    float PremiumQuestPointsMultiplier = 0; // 0 counts as 2.
    int ValueBattlePassText = 0;            // 0 counts as 10.
    List<Ref<BattlePassRewardData>> FreeRewards;
    List<Ref<BattlePassRewardData>> PremiumRewards;
    bool IsFirstTierFree = false;
    std::optional<DateTime> LastTimeCatchUpSeen;
    bool FreeRerollArtifactClaimed = false;
    // the progress in the previous season; restored if only a wrong date has ended that season; may be null
    Ref<BattlePassProgressData> FormerSeason;
    // the start of each earlier season with a premium pass, so that this pass can be restored, too
    List<DateTime> PremiumSeasons;
    RECORD_TYPE

    int AmountOfRanks() const { return static_cast<int>(PremiumRewards.size()); }
};

// A tier with its rewards.
struct BattlePassMilestoneData
{
    Ref<BattlePassRewardData> FreeRewardData;
    Ref<BattlePassRewardData> PremiumRewardData;
    int MilestoneIndex = 0;
};

// A reward that the player claims.
struct ClaimRewardData
{
    int MilestoneIndex = 0;
    bool IsRewardPremium = false;
    Ref<BattlePassRewardData> RewardData;
};

// The screen from which the battle pass was opened. The back button returns to it.
enum class BattlePassEnterState
{
    Hub,
    Quest,
    Shop,
};

}
