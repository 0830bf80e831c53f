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

// A reward of cards for a champion. The cards are stored as the reward's currency.
struct ChampionBattlePassRewardData : CurrencyBattlePassRewardData
{
    const Config::ChampionCatalogEntry* Champion = nullptr;
    RECORD_TYPE
};

// A reward of cards for a hero. The cards are stored as the reward's currency.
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
    int AmountPerRank = 0; // the battle points that one tier needs
    int PremiumUnlockTierPrice = 0;
    float PremiumQuestPointsMultiplier = 0; // If this is 0, 2 is used.
    int ValueBattlePassText = 0;            // If this is 0, 10 is used.
    List<Ref<BattlePassRewardData>> FreeRewards;
    List<Ref<BattlePassRewardData>> PremiumRewards;
    bool IsFirstTierFree = false;
    std::optional<DateTime> LastTimeCatchUpSeen;
    bool FreeRerollArtifactClaimed = false;
    // The progress in the previous season, or null. It is restored if that season ended only because of a wrong date.
    Ref<BattlePassProgressData> FormerSeason;
    // The start times of all other seasons for which the player has the premium pass. When such a season begins or is
    // restored, HasPremium becomes true.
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
