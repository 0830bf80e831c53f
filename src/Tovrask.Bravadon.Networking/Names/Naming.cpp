#include "Tovrask.Bravadon.Networking/Names/Naming.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"
#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/CharacterUpgradePriceListRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RewardTrack/RewardTrackItemRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentRewardConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"

namespace Tovrask::Bravadon::Networking
{

using namespace BackendConfigs;
using namespace Data;
using namespace Simulation;
using Config::Catalogs;

namespace
{

// Tests of single rules provide no catalogs. Then every name is valid.
template<class Entries, class Id>
bool Has(const Entries* catalog, Id id, std::string_view name)
{
    return !catalog || name.empty() ||
           std::ranges::any_of(catalog->entries, [=](const auto* entry) { return std::invoke(id, entry) == name; });
}

template<auto Catalog>
bool IsId(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return Has(
        catalogs.*Catalog, [](const auto* entry) -> const std::string& { return entry->id; }, name);
}

template<auto Catalog>
bool IsBackendId(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return Has(
        catalogs.*Catalog, [](const auto* entry) -> const std::string& { return entry->backendId; }, name);
}

// These checks expect the ids of the backend (`backendId` in the catalogs).
constexpr NameCheck IsChampion = IsBackendId<&Catalogs::ChampionsCatalog>;
constexpr NameCheck IsHero = IsBackendId<&Catalogs::HeroesCatalog>;
constexpr NameCheck IsChest = IsBackendId<&Catalogs::ChestsCatalog>;
constexpr NameCheck IsCurrency = IsBackendId<&Catalogs::CurrenciesCatalog>;
constexpr NameCheck IsLeague = IsBackendId<&Catalogs::LeaguesCatalog>;
constexpr NameCheck IsRarity = IsBackendId<&Catalogs::RaritiesCatalog>;
constexpr NameCheck IsQuest = IsBackendId<&Catalogs::GameTasksCatalog>;
constexpr NameCheck IsOrigin = IsBackendId<&Catalogs::OriginsCatalog>;

// These checks expect the ids of the game (`id` in the catalogs).
constexpr NameCheck IsArena = IsId<&Catalogs::ArenasCatalog>;
constexpr NameCheck IsArtifact = IsId<&Catalogs::ArtifactsCatalog>;
constexpr NameCheck IsBattleModifier = IsId<&Catalogs::BattleModifiersCatalog>;
constexpr NameCheck IsChallenge = IsId<&Catalogs::FriendlyChallengeCatalog>;
constexpr NameCheck IsEvent = IsId<&Catalogs::EventsCatalog>;
constexpr NameCheck IsGuildRole = IsId<&Catalogs::GuildRolesCatalog>;
constexpr NameCheck IsHazard = IsId<&Catalogs::TileModifierUnitCatalog>;
constexpr NameCheck IsHeroId = IsId<&Catalogs::HeroesCatalog>;
constexpr NameCheck IsIsland = IsId<&Catalogs::DungeonIslandsCatalog>;
constexpr NameCheck IsModifier = IsId<&Catalogs::TournamentModifiersCatalog>;
constexpr NameCheck IsProduct = IsId<&Catalogs::IapsCatalog>;
constexpr NameCheck IsRank = IsId<&Catalogs::RanksCatalog>;
constexpr NameCheck IsRarityId = IsId<&Catalogs::RaritiesCatalog>;
constexpr NameCheck IsTournament = IsId<&Catalogs::TournamentsCatalog>;
constexpr NameCheck IsUnlockable = IsId<&Catalogs::UnlockablesCatalog>;

bool IsRankGroup(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return Has(catalogs.RanksCatalog, &Config::RankCatalogEntry::rankGroupId, name);
}

bool IsClassOrOrigin(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return IsId<&Catalogs::ClassesCatalog>(name, catalogs, owner) ||
           IsId<&Catalogs::OriginsCatalog>(name, catalogs, owner);
}

bool IsFighter(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return !catalogs.ChampionsCatalog || name.empty() || catalogs.GetChampionOrMinionEntry(name);
}

// In upgrade prices, "tokens" stands for the cards of the character itself.
bool IsUpgradeCurrency(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return name == "tokens" || IsCurrency(name, catalogs, owner);
}

bool IsRoundReward(std::string_view name, const Catalogs&, const Record&)
{
    return name.empty() || ValueFromText<BattleRewardType>(name).has_value();
}

template<class Row>
bool IsChoiceOfRound(std::string_view name, const Catalogs& catalogs, const Record& row)
{
    const bool isChampion = static_cast<const Row&>(row).Reward == "Champion";
    return isChampion ? IsId<&Catalogs::ChampionsCatalog>(name, catalogs, row) : IsArtifact(name, catalogs, row);
}

// In the reward track, "tutorial" stands for the chest of the army's hero.
bool IsChestReward(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return name == "tutorial" || IsChest(name, catalogs, owner);
}

NameCheck GetExactRewardCheck(BackendRewardType type)
{
    switch (type)
    {
    case BackendRewardType::Currency:
        return IsCurrency;
    case BackendRewardType::Chest:
        return IsChestReward;
    case BackendRewardType::Hero:
        return IsHero;
    case BackendRewardType::Champion:
        return IsChampion;
    case BackendRewardType::Unlockable:
        return IsUnlockable;
    }
    return nullptr;
}

// Returns null if the reward needs no name.
NameCheck GetRewardCheck(BackendRewardType type, BackendRewardFilter filter)
{
    switch (filter)
    {
    case BackendRewardFilter::Exact:
        return GetExactRewardCheck(type);
    case BackendRewardFilter::RandomByRarity:
    case BackendRewardFilter::RandomUnlockedByRarity:
        return IsRarity;
    case BackendRewardFilter::RandomUnlockedByOrigin:
        return IsOrigin;
    case BackendRewardFilter::Random:
    case BackendRewardFilter::RandomUnlocked:
        break;
    }
    return nullptr;
}

// Returns whether the name is valid for the reward. For example, a certain hero needs the name of a hero, and a random
// hero of a rarity needs the name of this rarity.
template<class Reward>
bool IsReward(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    const auto& reward = static_cast<const Reward&>(owner);
    const NameCheck isKnown = GetRewardCheck(reward.Type, reward.Filter);
    return !isKnown || (!name.empty() && isKnown(name, catalogs, owner));
}

bool IsShopGoods(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return IsCurrency(name, catalogs, owner) || IsChest(name, catalogs, owner);
}

// Depending on the filter, the name must belong to a champion, to a class or origin, or to a rarity.
bool IsDrawnChampion(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    switch (static_cast<const ChampionGenerationConfig&>(owner).Filter)
    {
    case ChampionGenerationFilter::Exact:
        return IsFighter(name, catalogs, owner);
    case ChampionGenerationFilter::RandomByOrigin:
    case ChampionGenerationFilter::RandomByClass:
        return IsClassOrOrigin(name, catalogs, owner);
    case ChampionGenerationFilter::RandomByRarity:
        return IsRarityId(name, catalogs, owner);
    case ChampionGenerationFilter::Random:
        break;
    }
    return true;
}

// Depending on the filter, `Exact` must accept the name, or the name must belong to a rarity.
template<class Config, const NameCheck& Exact>
bool IsDrawnItem(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    switch (static_cast<const Config&>(owner).Filter)
    {
    case CollectionGenerationFilter::Exact:
        return Exact(name, catalogs, owner);
    case CollectionGenerationFilter::RandomByRarity:
        return IsRarityId(name, catalogs, owner);
    case CollectionGenerationFilter::Random:
        break;
    }
    return true;
}

// These macros store the member's name as a text. The compiler checks that the member exists.
#define MEMBER(Type, Member, Role, ...)                                                                                \
    {                                                                                                                  \
        &Type::recordTable, (static_cast<void>(&Type::Member), #Member), MemberRole::Role, __VA_ARGS__                 \
    }
#define NAME(Type, Member, Check) MEMBER(Type, Member, Plain, Check)
// The id must be known and must not be empty.
#define ID(Type, Member, Check) MEMBER(Type, Member, Needed, Check)
#define HINT(Type, Member, Check) MEMBER(Type, Member, Hint, Check)
#define NEEDED(Type, Member) MEMBER(Type, Member, Needed, nullptr)
#define WHOLE(Type, Member) MEMBER(Type, Member, Whole, nullptr)
#define AS_IS(Type, Member) MEMBER(Type, Member, AsIs, nullptr)
#define AT_LEAST(Lowest, Type, Member) MEMBER(Type, Member, Plain, nullptr, Lowest)
// Rewards are free, so a negative amount only becomes 0. With AT_LEAST, the whole record would be removed.
#define PRIZE(Type, Member) MEMBER(Type, Member, Hint, nullptr, 0)

const Naming Namings[] = {
    // Rewards and prices
    NAME(BackendReward, Id, IsReward<BackendReward>),
    PRIZE(RewardAmountConfig, MinAmount),
    NAME(CurrencyBackendConfig, Id, IsCurrency),
    AT_LEAST(0, CurrencyBackendConfig, Amount),
    NAME(CoinReplacementAmountRow, RarityId, IsRarity),
    PRIZE(CoinReplacementAmountRow, Amount),
    NAME(MaintenanceRewardBackendConfig, RewardId, IsCurrency),
    PRIZE(MaintenanceRewardBackendConfig, RewardAmount),
    NAME(NewsRewardConfig, Id, IsReward<NewsRewardConfig>),
    PRIZE(NewsRewardConfig, Amount),
    NEEDED(NewsRewardsConfig, RewardsConfigs),
    NEEDED(RewardTrackItemRow, Reward),
    PRIZE(RewardTrackItemRow, MinimumAmount),
    PRIZE(RewardTrackItemRow, MaximumAmount),
    PRIZE(TournamentRewardPlacementConfig, Amount),
    NEEDED(BattlePassTierReward, Reward),
    PRIZE(BattlePassTierReward, Amount),
    AT_LEAST(0, BattlePassValues, PremiumUnlockTierPrice),
    NEEDED(VaultMilestoneConfig, Reward),
    PRIZE(VaultMilestoneConfig, Amount),

    // Rounds. If a row has an unknown reward, only the reward is removed. The game then uses its authored row for this
    // round.
    HINT(BattleRewardRow, Reward, IsRoundReward),
    NAME(BattleRewardRow, Ids, IsChoiceOfRound<BattleRewardRow>),
    NAME(BattleRewardChampionAmountRow, LeagueId, IsLeague),
    NAME(BattleRewardChampionAmountRow, RarityId, IsRarity),
    PRIZE(BattleRewardChampionAmountRow, MinAmount),
    PRIZE(BattleRewardChampionAmountRow, MaxAmount),

    // Champions, heroes and chests. A price row with an unknown currency is kept, and its level cannot be bought.
    HINT(CharacterUpgradePriceListRow, Currency, IsUpgradeCurrency),
    NAME(RewardRarityConfig, RarityId, IsRarity),
    NAME(ChestRewardsRarityConfig, ChestId, IsChest),
    NEEDED(ChestRewardsRarityConfig, RarityConfigs),
    NEEDED(LootRewardsRarityConfig, RarityConfigs),
    NEEDED(ChestRewardAmountConfig, Reward),
    NAME(ChestRewardAmountConfig, Rarity, IsRarity),
    NAME(ChestRewardsAmountConfig, ChestId, IsChest),
    WHOLE(ChestRewardsAmountConfig, RewardAmountConfigs),

    // Shops. A pack with an unknown part is removed as a whole, so that nobody pays for an incomplete pack.
    NAME(DailyDealRow, MinimumLeagueBackendId, IsLeague),
    NAME(DailyDealRow, MaximumLeagueBackendId, IsLeague),
    NEEDED(DailyDealRow, Reward),
    ID(DailyDealRow, PriceCurrencyBackendId, IsCurrency),
    NAME(BonusPackRewardBackendConfig, Id, IsShopGoods),
    AT_LEAST(1, BonusPackRewardBackendConfig, Amount),
    NAME(BonusPackBackendConfig, PriceCurrency, IsCurrency),
    AT_LEAST(0, BonusPackBackendConfig, Price),
    WHOLE(BonusPackBackendConfig, Rewards),
    NAME(ShopCurrencyAssetRangeRow, CurrencyBackendId, IsCurrency),
    NAME(StoreIapPackRewardBackendConfig, BackendCurrencyId, IsCurrency),
    AT_LEAST(1, StoreIapPackRewardBackendConfig, Amount),
    NAME(StoreIapPackBackendConfig, IapId, IsProduct),
    WHOLE(StoreIapPackBackendConfig, Rewards),
    AT_LEAST(0, SpecialOfferRewardConfig, Amount),
    NAME(SpecialOfferPackConfig, IapId, IsProduct),
    WHOLE(SpecialOfferPackConfig, Rewards),
    NAME(SpecialOfferConfig, MinimumLeagueId, IsLeague),
    NAME(SpecialOfferConfig, MaximumLeagueId, IsLeague),
    NEEDED(SpecialOfferConfig, Packs),
    HINT(SpecialOffersConfig, SecondaryPopupFrequency, nullptr),
    NAME(OfferBackendConfig, PriceCurrency, IsCurrency),
    AT_LEAST(0, OfferBackendConfig, Price),
    NEEDED(OfferBackendConfig, Rewards),
    NAME(OfferDecorationConfig, OfferId, IsProduct),
    AT_LEAST(0, OfferDecorationConfig, Amount),

    // Leagues, quests and ranks
    NAME(LeagueIntermediateMilestones, Id, IsId<&Catalogs::LeaguesCatalog>),
    NEEDED(LeagueReward, Reward),
    PRIZE(LeagueReward, Amount),
    ID(GameTaskConfig, Id, IsQuest),
    WHOLE(GameTaskConfig, FormationConditionDefinition),
    AT_LEAST(0, QuestsConfig, DailyQuestRewardAmount),
    AT_LEAST(0, QuestsConfig, WeeklyQuestRewardAmount),
    NAME(RankBackendConfig, RankId, IsRank),
    HINT(TierPositionRewardConfig, RewardTierGroupId, IsRankGroup),
    NAME(TierRankRewardConfig, RankGroupId, IsRankGroup),

    // Tournaments
    ID(EventTournamentTypeConfig, TournamentTypeId, IsTournament),
    NEEDED(WeightedTournamentTypeConfig, Value),
    NEEDED(EventTournamentParametersConfig, WeightedTournamentTypeConfigs),
    ID(TournamentModifierConfig, Id, IsModifier),
    NAME(TournamentModifierConfig, TargetOrigin, IsOrigin),
    NAME(TournamentModifierConfig, ClassOriginId, IsClassOrOrigin),
    NAME(LeagueDifficultyBackendConfig, LeagueId, IsLeague),
    NAME(LeaguePersonalizationBackendConfig, LeagueId, IsLeague),
    NAME(Config::LeagueDifficultyBalancing, leagueId, IsLeague),
    NAME(Config::LeaguePersonalizationBalancing, leagueId, IsLeague),
    NAME(GameModeValues, GameModeId, IsTournament),
    NAME(GameModeValues, UnlockableId, IsUnlockable),
    ID(ZombiesApocalypseGameModeConfig, RewardBackendId, IsCurrency),
    NEEDED(GameModesSystemConfig, ZombiesApocalypseGameModeConfig),

    // Events and dungeons
    NAME(EventBaseConfig, EventCreativeId, IsEvent),
    AT_LEAST(0, EventBaseConfig, AmountOfTokenReward),
    HINT(TournamentEventConfig, ChestRewardId, IsId<&Catalogs::ChestsCatalog>),
    NEEDED(TournamentEventConfig, EventTournamentParameters),
    HINT(TournamentEventConfig, ForceArenaId, IsArena),
    NAME(WeightedRarityConfig, Value, IsRarityId),
    HINT(DungeonEventConfig, RestoreEnergyPriceId, IsId<&Catalogs::CurrenciesCatalog>),
    NEEDED(DungeonEventConfig, Map),
    WHOLE(DungeonMapConfig, Blocks),
    WHOLE(DungeonBlockConfig, Nodes),
    NEEDED(DungeonNodeConfig, EventTournamentParameters),
    WHOLE(DungeonNodeConfig, OpponentsGenerationConfigs),
    HINT(DungeonNodeConfig, IslandId, IsIsland),
    HINT(DungeonNodeRewardsConfig, CurrencyId, IsId<&Catalogs::CurrenciesCatalog>),
    PRIZE(DungeonNodeRewardsConfig, CurrencyAmount),

    // Generated armies. If a hero or champion is unknown, the whole event is removed. Unknown artifacts are left out.
    WHOLE(TournamentEventConfig, OpponentsGenerationConfigs),
    WHOLE(OpponentsGenerationConfig, Opponents),
    WHOLE(OpponentGenerationConfig, Battles),
    WHOLE(BattleGenerationConfig, Hero),
    WHOLE(BattleGenerationConfig, Champions),
    NAME(HeroGenerationConfig, Id, (IsDrawnItem<HeroGenerationConfig, IsHeroId>)),
    NAME(ChampionGenerationConfig, Id, IsDrawnChampion),
    NAME(ArtifactGenerationConfig, Id, (IsDrawnItem<ArtifactGenerationConfig, IsArtifact>)),
    NAME(OpponentsGenerationConfig, TournamentTypeId, IsTournament),

    // Formations, effects and hordes
    NAME(Config::DungeonChampionData, ClassId, IsId<&Catalogs::ClassesCatalog>),
    NAME(SummonUnitModifierSpecification, UnitId, IsFighter),
    NAME(SpawnUnitModifierSpecification, UnitId, IsFighter),
    NAME(ReplaceChampionModifierSpecification, UnitId, IsFighter),
    NAME(SpawnTileModifierUnitModifierSpecification, TileModifierId, IsHazard),
    NAME(HeroMovementModifierSpecification, TileModifierId, IsHazard),
    NAME(ZombieHordeGameModeSpecification, ZombieId, IsFighter),

    // The prologue. Its lessons need every fighter. If a stage from the server has an unknown fighter, the game plays
    // its own version of the stage.
    NAME(RiggedPlacedChampion, ChampionId, IsFighter),
    NAME(RiggedPvpBackendBattle, HeroId, IsHeroId),
    WHOLE(RiggedPvpBackendBattle, ChampionsList),
    NAME(ChampionPlacedBackendData, ChampionId, IsFighter),
    NEEDED(ChampionStageBackendData, ChampionPlaced),
    NAME(PlayerChampionStatsAdjustmentBackendData, ChampionId, IsFighter),
    NEEDED(StageRewardBackendData, Reward),
    PRIZE(StageRewardBackendData, Amount),
    WHOLE(BattleStageBackendConfig, ChampionsList),
    WHOLE(BattleStageBackendConfig, HintFormation),
    WHOLE(BattleStageBackendConfig, RewardsList),

    // The saved player. Entries that an update has removed from the game are not shown, sold or granted.
    ID(PlacedChampionData, Id, IsFighter),
    ID(ChampionBattleStatsData, ChampionId, IsFighter),
    HINT(HeroBattleStatsData, HeroId, IsHeroId),
    ID(ArtifactData, Id, IsArtifact),
    ID(BattleModifierData, Id, IsBattleModifier),
    HINT(TournamentParametersData, ArenaId, IsArena),
    ID(TournamentModifierData, Id, IsModifier),
    NAME(AddBattleModifierData, TargetClassOrigin, IsClassOrOrigin),
    NAME(ClassOriginLimitData, ClassOriginId, IsClassOrOrigin),
    NAME(ClassOriginNotAllowedData, ClassOriginId, IsClassOrOrigin),
    NAME(BattleRewardData, Reward, IsRoundReward),
    NAME(BattleRewardData, Ids, IsChoiceOfRound<BattleRewardData>),
    HINT(DungeonNodeData, IslandId, IsIsland),
    HINT(DungeonNodeRewardsData, CurrencyId, IsId<&Catalogs::CurrenciesCatalog>),
    NEEDED(CurrencyData, Entry),
    NEEDED(DailyDealData, Price),
    NEEDED(ChestDailyDealData, Chest),
    NEEDED(CurrencyDailyDealData, Reward),
    NEEDED(ChampionDailyDealData, Champion),
    NEEDED(HeroDailyDealData, Hero),
    NEEDED(RewardTrackItemData, CatalogEntry),
    // An unknown reward keeps its place in the list, because its index determines how many points the tier needs.
    HINT(BattlePassData, FreeRewards, nullptr),
    HINT(BattlePassData, PremiumRewards, nullptr),
    NEEDED(ChestBattlePassRewardData, Chest),
    NEEDED(CurrencyBattlePassRewardData, Currency),
    NEEDED(ChampionBattlePassRewardData, Champion),
    NEEDED(HeroBattlePassRewardData, Hero),
    ID(GameTaskData, Id, IsId<&Catalogs::GameTasksCatalog>),
    NAME(FormationConditionGameTaskData, ChampionCondition, IsId<&Catalogs::ChampionsCatalog>),
    NAME(FormationConditionGameTaskData, HeroCondition, IsHeroId),
    NAME(FormationConditionGameTaskData, OriginCondition, IsId<&Catalogs::OriginsCatalog>),
    NAME(FormationConditionGameTaskData, ClassCondition, IsId<&Catalogs::ClassesCatalog>),
    NAME(ReachNextRankGameTaskData, RankToReach, IsRank),
    // The game cannot run without these records, so they are kept.
    HINT(QualitySettingsData, QualitySettingsType, nullptr),
    HINT(GuildsData, CurrentWeekState, nullptr),
    HINT(GuildsData, CurrentSeasonState, nullptr),
    HINT(SpecialOffersStateData, LastSecondaryPopupOfferTypeShown, nullptr),

    // Switches that the server sets
    HINT(ApplicationBackendConfig, SkipTutorialMode, nullptr),
    HINT(ServerStatusBackendConfig, ServerStatus, nullptr),

    // Friends and guilds
    NAME(FriendlyChallengesConfig, CreativeId, IsChallenge),
    WHOLE(GuildsConfig, CreationCurrencyCost),
    WHOLE(GuildsConfig, NameEditCurrencyCost),
    WHOLE(GuildsConfig, CrestEditCurrencyCost),
    NAME(GuildArtifactCraftingConfig, ArtifactId, IsArtifact),
    HINT(GuildInfoBase, ApplicationType, nullptr),
    HINT(ActiveSocialUser, CurrentActivity, nullptr),
    HINT(ChatUserData, RoleId, IsGuildRole),
    AS_IS(SocialMessage, Formation), // These armies stay as they are, because both devices must fight the same battle.
    AS_IS(SocialMessage, OpponentFormation),

    // Opponents, who may play a newer version. An army with an unknown hero is kept, and the game replaces the hero.
    ID(ChampionSchema, Id, IsId<&Catalogs::ChampionsCatalog>),
    ID(ArtifactSchema, Id, IsArtifact),
    HINT(HeroSchema, Id, IsHeroId),
};

std::unordered_map<const RecordMember*, const Naming*> MapNamingsByMember()
{
    std::unordered_map<const RecordMember*, const Naming*> namings;
    for (const Naming& naming : Namings)
    {
        const std::span members(naming.record->members, naming.record->memberCount);
        const auto member = std::ranges::find(members, naming.member, &RecordMember::name);
        if (member == members.end() || namings.contains(&*member))
            throw InvalidOperationException(std::string(naming.record->name) + "." + std::string(naming.member) +
                                            " must exist and be described exactly once.");
        namings[&*member] = &naming;
    }
    return namings;
}

}

const Naming* FindNaming(const RecordMember& member)
{
    static const auto namings = MapNamingsByMember();
    const auto found = namings.find(&member);
    return found == namings.end() ? nullptr : found->second;
}

}
