/*
 * Defines data-only structs on the common Record base, plus the enums some of them use. Two ways
 * of combining them occur: the reward context is inherited, so a RoundRewardGcCustomData is a
 * RewardGcCustomData with one more member, while offers and deals are nested. In
 * SpecialOfferBqData, for example, the packs hang below the offer and the items below each pack.
 * Numbers and flags have default values, so a record that is only partly filled still holds
 * defined values.
 */
#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"

// The data of analytics events about rewards, offers, the battle pass and quests.
namespace Tovrask::Bravadon::Analytics::Schema
{

// These declarations let a record refer to its parts through Ref before they are defined, as
// ChestOpenData does with ChestRewardData. They are not enough for a base class:
// RewardGcCustomData must be complete before the structs that derive from it.
struct ChestRewardData;
struct DailyDealInfo;
struct OfferItemInfo;
struct QuestData;
struct RewardToClaim;
struct SpecialOfferBqItem;
struct SpecialOfferBqPack;
struct VaultInfo;
struct VaultResourceInfos;

enum class BattlePassStatus
{
    Free,
    Premium,
};
// The enumerators are repeated in the ENUM list of the .cpp file, so a value added above needs a
// VALUE line there too.
ENUM_TYPE(BattlePassStatus)

enum class DailyDealType
{
    Currency,
    Chest,
    Hero,
    Champion,
};
ENUM_TYPE(DailyDealType)

enum class RewardAnalyticsType
{
    Currency,
    Chest,
    Hero,
    Champion,
};
ENUM_TYPE(RewardAnalyticsType)

struct RewardGcCustomData : Record
{
    std::string LeagueId;
    int TournamentNumber = 0;
    bool Tutorial = false;
    std::string Mode;
    int ModeTournamentNumber = 0;
    RECORD_TYPE
};

struct RoundRewardGcCustomData : RewardGcCustomData
{
    int RoundId = 0;
    RECORD_TYPE
};

struct IapRewardGcCustomData : RewardGcCustomData
{
    std::string IapId;
    RECORD_TYPE
};

struct LeagueMapRewardGcCustomData : RewardGcCustomData
{
    int64_t RewardPrestigePoints = 0;
    RECORD_TYPE
};

struct BattlePassRewardGcCustomData : RewardGcCustomData
{
    // The Schema:: prefix is needed because the member has the same name as its type, and inside
    // the struct the bare name would change its meaning. The braces start it at value 0, which is
    // Free.
    Schema::BattlePassStatus BattlePassStatus{};
    RECORD_TYPE
};

struct RewardTrackRewardGcCustomData : RewardGcCustomData
{
    int RewardTier = 0;
    RECORD_TYPE
};

struct ShopRewardGcCustomData : RewardGcCustomData
{
    std::string ItemId;
    RECORD_TYPE
};

struct EventRewardGcCustomData : RewardGcCustomData
{
    std::string Type;
    RECORD_TYPE
};

struct GuildRewardGcCustomData : RewardGcCustomData
{
    std::string GuildId;
    RECORD_TYPE
};

struct ChestOpenData : Record
{
    std::string LeagueId;
    List<Ref<ChestRewardData>> Rewards;
    std::string IapId;
    RECORD_TYPE
};

struct ChestRewardData : Record
{
    std::string Id;
    // Uses the battle reward enum, not RewardAnalyticsType from above.
    BattleRewardType Type{};
    int Amount = 0;
    bool Obtained = false;
    RECORD_TYPE
};

struct VaultAndDailyDealsJointInfo : Record
{
    List<Ref<DailyDealInfo>> DailyDeals;
    Ref<VaultInfo> Vault;
    RECORD_TYPE
};

struct DailyDealInfo : Record
{
    // Starts at value 0, which is Currency, so a deal whose type was not set looks like a currency
    // deal.
    DailyDealType DealType{};
    std::string ItemId;
    std::string PriceCurrency;
    int Price = 0;
    int Amount = 0;
    // Has three states: empty, false and true. It starts empty, so "not stated" stays distinct
    // from "not purchased".
    std::optional<bool> Purchased;
    RECORD_TYPE
};

struct VaultInfo : Record
{
    float Fill = 0;
    Ref<VaultResourceInfos> Resources;
    RECORD_TYPE
};

struct VaultResourceInfos : Record
{
    int SoftCurrency = 0;
    int PremiumCurrency = 0;
    int HeroDuplicates = 0;
    int ChampionDuplicates = 0;
    RECORD_TYPE
};

struct ShopOfferData : Record
{
    std::string OfferType;
    int Amount = 0;
    int Price = 0;
    std::string TokenType;
    RECORD_TYPE
};

struct SpecialOfferBqData : Record
{
    std::string OfferDurationLeft;
    std::string OfferType;
    std::string Currency;
    List<Ref<SpecialOfferBqPack>> Packs;
    RECORD_TYPE
};

struct SpecialOfferBqPack : Record
{
    std::string Id;
    float ValueLabel = 0;
    int Purchases = 0;
    int OfferLimit = 0;
    // Text here and in OfferItemInfo, but a whole number in DailyDealInfo and ShopOfferData.
    std::string Price;
    List<Ref<SpecialOfferBqItem>> Items;
    RECORD_TYPE
};

struct SpecialOfferBqItem : Record
{
    std::string Type;
    std::string Id;
    std::string League;
    int Amount = 0;
    RECORD_TYPE
};

struct SpecialOfferTierInfo : Record
{
    std::string League;
    std::string OfferDurationLeft;
    List<Ref<OfferItemInfo>> Items;
    RECORD_TYPE
};

struct OfferItemInfo : Record
{
    // Ends in a capital D, as does its text "iapID", unlike IapId with "iapId" in the records
    // above. Code that compares the texts by case sees two different keys.
    std::string IapID;
    int OfferLimit = 0;
    int Purchases = 0;
    std::string Price;
    float Value = 0;
    RECORD_TYPE
};

struct BattlePassAnalyticsData : Record
{
    std::string BattlePassId;
    List<Ref<RewardToClaim>> RewardsToClaim;
    RECORD_TYPE
};

struct RewardToClaim : Record
{
    int Tier = 0;
    std::string Reward;
    int Amount = 0;
    RECORD_TYPE
};

struct QuestsScreenEnterData : Record
{
    List<Ref<QuestData>> Quests;
    std::string BattlePassButton;
    // Has no separate text in the .cpp file, here and in the two other quest records that carry
    // it.
    int MilestoneTotalPoints = 0;
    RECORD_TYPE
};

struct QuestData : Record
{
    std::string Description;
    std::string Type;
    std::string Progress;
    std::string Status;
    RECORD_TYPE
};

struct QuestClaimData : Record
{
    Ref<QuestData> Quest;
    int MilestoneTotalPoints = 0;
    RECORD_TYPE
};

struct QuestsResetData : Record
{
    int MilestoneTotalPoints = 0;
    RECORD_TYPE
};

}
