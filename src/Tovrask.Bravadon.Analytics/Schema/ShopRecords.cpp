/*
 * Gives the shop and reward enums and records the text names that go with their C++ names. A
 * RECORD entry takes a struct, its base and the members which that struct itself adds, so the
 * records built on RewardGcCustomData don't list leagueId or mode again. The macros see just the
 * members written here, so a member added to a struct in the header needs its own FIELD line as
 * well. Where a second argument is given, the text is independent of the member name, and renaming
 * the member can leave the text alone.
 */
#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{

// Free and Premium come with lower-case texts, while DailyDealType and RewardAnalyticsType pass
// bare names. With no separate text, the name itself is all the macro gets, so renaming Hero there
// also changes what is passed on, whereas renaming Premium could keep "premium". The same
// difference exists among the fields: Price is paired with "price", but the four members of
// VaultResourceInfos and MilestoneTotalPoints in the quest records stand alone. Give such a member
// a text if it is ever renamed and the old name has to survive.
ENUM(BattlePassStatus,
    VALUE(Free, "free"),
    VALUE(Premium, "premium"))

ENUM(DailyDealType,
    VALUE(Currency),
    VALUE(Chest),
    VALUE(Hero),
    VALUE(Champion))

ENUM(RewardAnalyticsType,
    VALUE(Currency),
    VALUE(Chest),
    VALUE(Hero),
    VALUE(Champion))

RECORD(RewardGcCustomData, Record,
    FIELD(LeagueId, "leagueId"),
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(Tutorial, "tutorial"),
    FIELD(Mode, "mode"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"))

RECORD(RoundRewardGcCustomData, RewardGcCustomData,
    FIELD(RoundId, "roundId"))

RECORD(IapRewardGcCustomData, RewardGcCustomData,
    FIELD(IapId, "iapId"))

RECORD(LeagueMapRewardGcCustomData, RewardGcCustomData,
    FIELD(RewardPrestigePoints, "rewardPrestigePoints"))

RECORD(BattlePassRewardGcCustomData, RewardGcCustomData,
    FIELD(BattlePassStatus, "battlePassStatus"))

RECORD(RewardTrackRewardGcCustomData, RewardGcCustomData,
    FIELD(RewardTier, "rewardTier"))

RECORD(ShopRewardGcCustomData, RewardGcCustomData,
    FIELD(ItemId, "itemId"))

RECORD(EventRewardGcCustomData, RewardGcCustomData,
    FIELD(Type, "type"))

RECORD(GuildRewardGcCustomData, RewardGcCustomData,
    FIELD(GuildId, "guildId"))

RECORD(ChestOpenData, Record,
    FIELD(LeagueId, "leagueId"),
    FIELD(Rewards, "rewards"),
    FIELD(IapId, "iapId"))

RECORD(ChestRewardData, Record,
    FIELD(Id, "id"),
    FIELD(Type, "type"),
    FIELD(Amount, "amount"),
    FIELD(Obtained, "obtained"))

RECORD(VaultAndDailyDealsJointInfo, Record,
    FIELD(DailyDeals, "dailyDeals"),
    FIELD(Vault, "vault"))

RECORD(DailyDealInfo, Record,
    FIELD(DealType, "dealType"),
    FIELD(ItemId, "itemId"),
    FIELD(PriceCurrency, "priceCurrency"),
    FIELD(Price, "price"),
    FIELD(Amount, "amount"),
    FIELD(Purchased, "purchased"))

RECORD(VaultInfo, Record,
    FIELD(Fill, "fill"),
    FIELD(Resources, "resources"))

RECORD(VaultResourceInfos, Record,
    FIELD(SoftCurrency),
    FIELD(PremiumCurrency),
    FIELD(HeroDuplicates),
    FIELD(ChampionDuplicates))

RECORD(ShopOfferData, Record,
    FIELD(OfferType, "offerType"),
    FIELD(Amount, "amount"),
    FIELD(Price, "price"),
    FIELD(TokenType, "tokenType"))

RECORD(SpecialOfferBqData, Record,
    FIELD(OfferDurationLeft, "offerDurationLeft"),
    FIELD(OfferType, "offerType"),
    FIELD(Currency, "currency"),
    FIELD(Packs, "packs"))

RECORD(SpecialOfferBqPack, Record,
    FIELD(Id, "id"),
    FIELD(ValueLabel, "valueLabel"),
    FIELD(Purchases, "purchases"),
    FIELD(OfferLimit, "offerLimit"),
    FIELD(Price, "price"),
    FIELD(Items, "items"))

RECORD(SpecialOfferBqItem, Record,
    FIELD(Type, "type"),
    FIELD(Id, "id"),
    FIELD(League, "league"),
    FIELD(Amount, "amount"))

RECORD(SpecialOfferTierInfo, Record,
    FIELD(League, "league"),
    FIELD(OfferDurationLeft, "offerDurationLeft"),
    FIELD(Items, "items"))

RECORD(OfferItemInfo, Record,
    FIELD(IapID, "iapID"),
    FIELD(OfferLimit, "offerLimit"),
    FIELD(Purchases, "purchases"),
    FIELD(Price, "price"),
    FIELD(Value, "value"))

RECORD(BattlePassAnalyticsData, Record,
    FIELD(BattlePassId, "battlePassId"),
    FIELD(RewardsToClaim, "rewardsToClaim"))

RECORD(RewardToClaim, Record,
    FIELD(Tier, "tier"),
    FIELD(Reward, "reward"),
    FIELD(Amount, "amount"))

RECORD(QuestsScreenEnterData, Record,
    FIELD(Quests, "quests"),
    FIELD(BattlePassButton, "battlePassButton"),
    FIELD(MilestoneTotalPoints))

RECORD(QuestData, Record,
    FIELD(Description, "description"),
    FIELD(Type, "type"),
    FIELD(Progress, "progress"),
    FIELD(Status, "status"))

RECORD(QuestClaimData, Record,
    FIELD(Quest, "quest"),
    FIELD(MilestoneTotalPoints))

RECORD(QuestsResetData, Record,
    FIELD(MilestoneTotalPoints))

}
