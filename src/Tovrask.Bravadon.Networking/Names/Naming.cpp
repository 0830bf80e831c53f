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
bool ById(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return Has(
        catalogs.*Catalog, [](const auto* entry) -> const std::string& { return entry->id; }, name);
}

template<auto Catalog>
bool ByBackendId(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return Has(
        catalogs.*Catalog, [](const auto* entry) -> const std::string& { return entry->backendId; }, name);
}

// These checks expect the ids of the backend (`backendId` in the catalogs).
constexpr NameCheck Champion = ByBackendId<&Catalogs::ChampionsCatalog>;
constexpr NameCheck Hero = ByBackendId<&Catalogs::HeroesCatalog>;
constexpr NameCheck Chest = ByBackendId<&Catalogs::ChestsCatalog>;
constexpr NameCheck Currency = ByBackendId<&Catalogs::CurrenciesCatalog>;
constexpr NameCheck League = ByBackendId<&Catalogs::LeaguesCatalog>;
constexpr NameCheck Rarity = ByBackendId<&Catalogs::RaritiesCatalog>;
constexpr NameCheck Quest = ByBackendId<&Catalogs::GameTasksCatalog>;
constexpr NameCheck Origin = ByBackendId<&Catalogs::OriginsCatalog>;

// These checks expect the ids of the game (`id` in the catalogs).
constexpr NameCheck Arena = ById<&Catalogs::ArenasCatalog>;
constexpr NameCheck Artifact = ById<&Catalogs::ArtifactsCatalog>;
constexpr NameCheck BattleModifier = ById<&Catalogs::BattleModifiersCatalog>;
constexpr NameCheck Challenge = ById<&Catalogs::FriendlyChallengeCatalog>;
constexpr NameCheck Event = ById<&Catalogs::EventsCatalog>;
constexpr NameCheck GuildRole = ById<&Catalogs::GuildRolesCatalog>;
constexpr NameCheck Hazard = ById<&Catalogs::TileModifierUnitCatalog>;
constexpr NameCheck HeroId = ById<&Catalogs::HeroesCatalog>;
constexpr NameCheck Island = ById<&Catalogs::DungeonIslandsCatalog>;
constexpr NameCheck Modifier = ById<&Catalogs::TournamentModifiersCatalog>;
constexpr NameCheck Product = ById<&Catalogs::IapsCatalog>;
constexpr NameCheck Rank = ById<&Catalogs::RanksCatalog>;
constexpr NameCheck RarityId = ById<&Catalogs::RaritiesCatalog>;
constexpr NameCheck Tournament = ById<&Catalogs::TournamentsCatalog>;
constexpr NameCheck Unlockable = ById<&Catalogs::UnlockablesCatalog>;

bool RankGroup(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return Has(catalogs.RanksCatalog, &Config::RankCatalogEntry::rankGroupId, name);
}

bool ClassOrOrigin(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return ById<&Catalogs::ClassesCatalog>(name, catalogs, owner) ||
           ById<&Catalogs::OriginsCatalog>(name, catalogs, owner);
}

bool Fighter(std::string_view name, const Catalogs& catalogs, const Record&)
{
    return !catalogs.ChampionsCatalog || name.empty() || catalogs.GetChampionOrMinionEntry(name);
}

// In upgrade prices, "tokens" stands for the cards of the character itself.
bool UpgradeCurrency(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return name == "tokens" || Currency(name, catalogs, owner);
}

bool RoundReward(std::string_view name, const Catalogs&, const Record&)
{
    return name.empty() || ValueFromText<BattleRewardType>(name).has_value();
}

template<class Row>
bool ChoiceOfRound(std::string_view name, const Catalogs& catalogs, const Record& row)
{
    const bool isChampion = static_cast<const Row&>(row).Reward == "Champion";
    return isChampion ? ById<&Catalogs::ChampionsCatalog>(name, catalogs, row) : Artifact(name, catalogs, row);
}

// In the reward track, "tutorial" stands for the chest of the army's hero.
bool ChestReward(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return name == "tutorial" || Chest(name, catalogs, owner);
}

NameCheck CheckOfExactGoods(BackendRewardType type)
{
    switch (type)
    {
    case BackendRewardType::Currency:
        return Currency;
    case BackendRewardType::Chest:
        return ChestReward;
    case BackendRewardType::Hero:
        return Hero;
    case BackendRewardType::Champion:
        return Champion;
    case BackendRewardType::Unlockable:
        return Unlockable;
    }
    return nullptr;
}

// Returns null if the goods need no name.
NameCheck CheckOfGoods(BackendRewardType type, BackendRewardFilter filter)
{
    switch (filter)
    {
    case BackendRewardFilter::Exact:
        return CheckOfExactGoods(type);
    case BackendRewardFilter::RandomByRarity:
    case BackendRewardFilter::RandomUnlockedByRarity:
        return Rarity;
    case BackendRewardFilter::RandomUnlockedByOrigin:
        return Origin;
    case BackendRewardFilter::Random:
    case BackendRewardFilter::RandomUnlocked:
        break;
    }
    return nullptr;
}

// Returns whether the name is valid for the reward. For example, a certain hero needs the name of a hero, and a random
// hero of a rarity needs the name of this rarity.
template<class Reward>
bool Goods(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    const auto& reward = static_cast<const Reward&>(owner);
    const NameCheck isKnown = CheckOfGoods(reward.Type, reward.Filter);
    return !isKnown || (!name.empty() && isKnown(name, catalogs, owner));
}

bool ShopGoods(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    return Currency(name, catalogs, owner) || Chest(name, catalogs, owner);
}

// Returns whether the name is valid. Depending on the filter, it must be the name of a champion, a class or origin, or
// a rarity.
bool DrawnChampion(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    switch (static_cast<const ChampionGenerationConfig&>(owner).Filter)
    {
    case ChampionGenerationFilter::Exact:
        return Fighter(name, catalogs, owner);
    case ChampionGenerationFilter::RandomByOrigin:
    case ChampionGenerationFilter::RandomByClass:
        return ClassOrOrigin(name, catalogs, owner);
    case ChampionGenerationFilter::RandomByRarity:
        return RarityId(name, catalogs, owner);
    case ChampionGenerationFilter::Random:
        break;
    }
    return true;
}

// Returns whether the name is valid. Depending on the filter, it must be a name that `Exact` accepts, or a rarity.
template<class Config, const NameCheck& Exact>
bool Drawn(std::string_view name, const Catalogs& catalogs, const Record& owner)
{
    switch (static_cast<const Config&>(owner).Filter)
    {
    case CollectionGenerationFilter::Exact:
        return Exact(name, catalogs, owner);
    case CollectionGenerationFilter::RandomByRarity:
        return RarityId(name, catalogs, owner);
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
    NAME(BackendReward, Id, Goods<BackendReward>),
    PRIZE(RewardAmountConfig, MinAmount),
    NAME(CurrencyBackendConfig, Id, Currency),
    AT_LEAST(0, CurrencyBackendConfig, Amount),
    NAME(CoinReplacementAmountRow, RarityId, Rarity),
    PRIZE(CoinReplacementAmountRow, Amount),
    NAME(MaintenanceRewardBackendConfig, RewardId, Currency),
    PRIZE(MaintenanceRewardBackendConfig, RewardAmount),
    NAME(NewsRewardConfig, Id, Goods<NewsRewardConfig>),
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
    HINT(BattleRewardRow, Reward, RoundReward),
    NAME(BattleRewardRow, Ids, ChoiceOfRound<BattleRewardRow>),
    NAME(BattleRewardChampionAmountRow, LeagueId, League),
    NAME(BattleRewardChampionAmountRow, RarityId, Rarity),
    PRIZE(BattleRewardChampionAmountRow, MinAmount),
    PRIZE(BattleRewardChampionAmountRow, MaxAmount),

    // Champions, heroes and chests. A price row with an unknown currency is kept, and its level cannot be bought.
    HINT(CharacterUpgradePriceListRow, Currency, UpgradeCurrency),
    NAME(RewardRarityConfig, RarityId, Rarity),
    NAME(ChestRewardsRarityConfig, ChestId, Chest),
    NEEDED(ChestRewardsRarityConfig, RarityConfigs),
    NEEDED(LootRewardsRarityConfig, RarityConfigs),
    NEEDED(ChestRewardAmountConfig, Reward),
    NAME(ChestRewardAmountConfig, Rarity, Rarity),
    NAME(ChestRewardsAmountConfig, ChestId, Chest),
    WHOLE(ChestRewardsAmountConfig, RewardAmountConfigs),

    // Shops. A pack with an unknown part is removed as a whole, so that nobody pays for an incomplete one.
    NAME(DailyDealRow, MinimumLeagueBackendId, League),
    NAME(DailyDealRow, MaximumLeagueBackendId, League),
    NEEDED(DailyDealRow, Reward),
    ID(DailyDealRow, PriceCurrencyBackendId, Currency),
    NAME(BonusPackRewardBackendConfig, Id, ShopGoods),
    AT_LEAST(1, BonusPackRewardBackendConfig, Amount),
    NAME(BonusPackBackendConfig, PriceCurrency, Currency),
    AT_LEAST(0, BonusPackBackendConfig, Price),
    WHOLE(BonusPackBackendConfig, Rewards),
    NAME(ShopCurrencyAssetRangeRow, CurrencyBackendId, Currency),
    NAME(StoreIapPackRewardBackendConfig, BackendCurrencyId, Currency),
    AT_LEAST(1, StoreIapPackRewardBackendConfig, Amount),
    NAME(StoreIapPackBackendConfig, IapId, Product),
    WHOLE(StoreIapPackBackendConfig, Rewards),
    AT_LEAST(0, SpecialOfferRewardConfig, Amount),
    NAME(SpecialOfferPackConfig, IapId, Product),
    WHOLE(SpecialOfferPackConfig, Rewards),
    NAME(SpecialOfferConfig, MinimumLeagueId, League),
    NAME(SpecialOfferConfig, MaximumLeagueId, League),
    NEEDED(SpecialOfferConfig, Packs),
    HINT(SpecialOffersConfig, SecondaryPopupFrequency, nullptr),
    NAME(OfferBackendConfig, PriceCurrency, Currency),
    AT_LEAST(0, OfferBackendConfig, Price),
    NEEDED(OfferBackendConfig, Rewards),
    NAME(OfferDecorationConfig, OfferId, Product),
    AT_LEAST(0, OfferDecorationConfig, Amount),

    // Leagues, quests and ranks
    NAME(LeagueIntermediateMilestones, Id, ById<&Catalogs::LeaguesCatalog>),
    NEEDED(LeagueReward, Reward),
    PRIZE(LeagueReward, Amount),
    ID(GameTaskConfig, Id, Quest),
    WHOLE(GameTaskConfig, FormationConditionDefinition),
    AT_LEAST(0, QuestsConfig, DailyQuestRewardAmount),
    AT_LEAST(0, QuestsConfig, WeeklyQuestRewardAmount),
    NAME(RankBackendConfig, RankId, Rank),
    HINT(TierPositionRewardConfig, RewardTierGroupId, RankGroup),
    NAME(TierRankRewardConfig, RankGroupId, RankGroup),

    // Tournaments
    ID(EventTournamentTypeConfig, TournamentTypeId, Tournament),
    NEEDED(WeightedTournamentTypeConfig, Value),
    NEEDED(EventTournamentParametersConfig, WeightedTournamentTypeConfigs),
    ID(TournamentModifierConfig, Id, Modifier),
    NAME(TournamentModifierConfig, TargetOrigin, Origin),
    NAME(TournamentModifierConfig, ClassOriginId, ClassOrOrigin),
    NAME(LeagueDifficultyBackendConfig, LeagueId, League),
    NAME(LeaguePersonalizationBackendConfig, LeagueId, League),
    NAME(Config::LeagueDifficultyBalancing, leagueId, League),
    NAME(Config::LeaguePersonalizationBalancing, leagueId, League),
    NAME(GameModeValues, GameModeId, Tournament),
    NAME(GameModeValues, UnlockableId, Unlockable),
    ID(ZombiesApocalypseGameModeConfig, RewardBackendId, Currency),
    NEEDED(GameModesSystemConfig, ZombiesApocalypseGameModeConfig),

    // Events and dungeons
    NAME(EventBaseConfig, EventCreativeId, Event),
    AT_LEAST(0, EventBaseConfig, AmountOfTokenReward),
    HINT(TournamentEventConfig, ChestRewardId, ById<&Catalogs::ChestsCatalog>),
    NEEDED(TournamentEventConfig, EventTournamentParameters),
    HINT(TournamentEventConfig, ForceArenaId, Arena),
    NAME(WeightedRarityConfig, Value, RarityId),
    HINT(DungeonEventConfig, RestoreEnergyPriceId, ById<&Catalogs::CurrenciesCatalog>),
    NEEDED(DungeonEventConfig, Map),
    WHOLE(DungeonMapConfig, Blocks),
    WHOLE(DungeonBlockConfig, Nodes),
    NEEDED(DungeonNodeConfig, EventTournamentParameters),
    WHOLE(DungeonNodeConfig, OpponentsGenerationConfigs),
    HINT(DungeonNodeConfig, IslandId, Island),
    HINT(DungeonNodeRewardsConfig, CurrencyId, ById<&Catalogs::CurrenciesCatalog>),
    PRIZE(DungeonNodeRewardsConfig, CurrencyAmount),

    // Generated armies. If a hero or champion is unknown, the whole event is removed. Unknown artifacts are left out.
    WHOLE(TournamentEventConfig, OpponentsGenerationConfigs),
    WHOLE(OpponentsGenerationConfig, Opponents),
    WHOLE(OpponentGenerationConfig, Battles),
    WHOLE(BattleGenerationConfig, Hero),
    WHOLE(BattleGenerationConfig, Champions),
    NAME(HeroGenerationConfig, Id, (Drawn<HeroGenerationConfig, HeroId>)),
    NAME(ChampionGenerationConfig, Id, DrawnChampion),
    NAME(ArtifactGenerationConfig, Id, (Drawn<ArtifactGenerationConfig, Artifact>)),
    NAME(OpponentsGenerationConfig, TournamentTypeId, Tournament),

    // Formations, effects and hordes
    NAME(Config::DungeonChampionData, ClassId, ById<&Catalogs::ClassesCatalog>),
    NAME(SummonUnitModifierSpecification, UnitId, Fighter),
    NAME(SpawnUnitModifierSpecification, UnitId, Fighter),
    NAME(ReplaceChampionModifierSpecification, UnitId, Fighter),
    NAME(SpawnTileModifierUnitModifierSpecification, TileModifierId, Hazard),
    NAME(HeroMovementModifierSpecification, TileModifierId, Hazard),
    NAME(ZombieHordeGameModeSpecification, ZombieId, Fighter),

    // The prologue. Its lessons need every fighter. If a stage from the server has an unknown fighter, the game plays
    // its own version of the stage.
    NAME(RiggedPlacedChampion, ChampionId, Fighter),
    NAME(RiggedPvpBackendBattle, HeroId, HeroId),
    WHOLE(RiggedPvpBackendBattle, ChampionsList),
    NAME(ChampionPlacedBackendData, ChampionId, Fighter),
    NEEDED(ChampionStageBackendData, ChampionPlaced),
    NAME(PlayerChampionStatsAdjustmentBackendData, ChampionId, Fighter),
    NEEDED(StageRewardBackendData, Reward),
    PRIZE(StageRewardBackendData, Amount),
    WHOLE(BattleStageBackendConfig, ChampionsList),
    WHOLE(BattleStageBackendConfig, HintFormation),
    WHOLE(BattleStageBackendConfig, RewardsList),

    // The saved player. Entries that an update has removed from the game are not shown, sold or granted.
    ID(PlacedChampionData, Id, Fighter),
    ID(ArtifactData, Id, Artifact),
    ID(BattleModifierData, Id, BattleModifier),
    HINT(TournamentParametersData, ArenaId, Arena),
    ID(TournamentModifierData, Id, Modifier),
    NAME(AddBattleModifierData, TargetClassOrigin, ClassOrOrigin),
    NAME(ClassOriginLimitData, ClassOriginId, ClassOrOrigin),
    NAME(ClassOriginNotAllowedData, ClassOriginId, ClassOrOrigin),
    NAME(BattleRewardData, Reward, RoundReward),
    NAME(BattleRewardData, Ids, ChoiceOfRound<BattleRewardData>),
    HINT(DungeonNodeData, IslandId, Island),
    HINT(DungeonNodeRewardsData, CurrencyId, ById<&Catalogs::CurrenciesCatalog>),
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
    ID(GameTaskData, Id, ById<&Catalogs::GameTasksCatalog>),
    NAME(FormationConditionGameTaskData, ChampionCondition, ById<&Catalogs::ChampionsCatalog>),
    NAME(FormationConditionGameTaskData, HeroCondition, HeroId),
    NAME(FormationConditionGameTaskData, OriginCondition, ById<&Catalogs::OriginsCatalog>),
    NAME(FormationConditionGameTaskData, ClassCondition, ById<&Catalogs::ClassesCatalog>),
    NAME(ReachNextRankGameTaskData, RankToReach, Rank),
    // The game cannot run without these records, so they are kept.
    HINT(QualitySettingsData, QualitySettingsType, nullptr),
    HINT(GuildsData, CurrentWeekState, nullptr),
    HINT(GuildsData, CurrentSeasonState, nullptr),
    HINT(SpecialOffersStateData, LastSecondaryPopupOfferTypeShown, nullptr),

    // Switches that the server sets
    HINT(ApplicationBackendConfig, SkipTutorialMode, nullptr),
    HINT(ServerStatusBackendConfig, ServerStatus, nullptr),

    // Friends and guilds
    NAME(FriendlyChallengesConfig, CreativeId, Challenge),
    WHOLE(GuildsConfig, CreationCurrencyCost),
    WHOLE(GuildsConfig, NameEditCurrencyCost),
    WHOLE(GuildsConfig, CrestEditCurrencyCost),
    NAME(GuildArtifactCraftingConfig, ArtifactId, Artifact),
    HINT(GuildInfoBase, ApplicationType, nullptr),
    HINT(ActiveSocialUser, CurrentActivity, nullptr),
    HINT(ChatUserData, RoleId, GuildRole),
    AS_IS(SocialMessage, Formation), // These armies stay as they are, because both devices must fight the same battle.
    AS_IS(SocialMessage, OpponentFormation),

    // Opponents, who may play a newer version. An army with an unknown hero is kept, and the game replaces the hero.
    ID(ChampionSchema, Id, ById<&Catalogs::ChampionsCatalog>),
    ID(ArtifactSchema, Id, Artifact),
    HINT(HeroSchema, Id, HeroId),
};

std::unordered_map<const RecordMember*, const Naming*> MapNamingsByMember()
{
    std::unordered_map<const RecordMember*, const Naming*> namings;
    for (const Naming& naming : Namings)
    {
        const std::span members(naming.record->members, naming.record->memberCount);
        const auto member = std::ranges::find(members, naming.member, &RecordMember::name);
        const bool wasAdded = member != members.end() && namings.emplace(&*member, &naming).second;
        if (!wasAdded)
            throw InvalidOperationException(std::string(naming.record->name) + "." + std::string(naming.member) +
                                            " must exist and be described exactly once.");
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
