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

// The currency is the champion's cards.
struct ChampionBattlePassRewardData : CurrencyBattlePassRewardData
{
    const Config::ChampionCatalogEntry* Champion = nullptr;
    RECORD_TYPE
};

// The currency is the hero's cards.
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
    List<int> ClaimedFreeRewards; // by index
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
    Ref<BattlePassProgressData> FormerSeason; // It goes on if only a wrong date has ended it. May be null.
    List<DateTime> PremiumSeasons;            // When the others began. They come back likewise.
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

// Where the battle pass screen was opened from, and leads back to.
enum class BattlePassEnterState
{
    Hub,
    Quest,
    Shop,
};

}
