#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BattlePassCatchUpConfig;
struct BattlePassValues;
struct BattleRewardChampionAmountRow;
struct BattleRewardRow;
struct ChampionsStaminaConfig;
struct CharacterUpgradePriceListRow;
struct ChestRewardsAmountConfig;
struct ChestRewardsRarityConfig;
struct CoinReplacementAmountRow;
struct CountryFlagsConfig;
struct DailyDealRow;
struct DungeonEventConfig;
struct EventTemplatesConfig;
struct EventsScheduleConfig;
struct GameModesArray;
struct GameModesSystemConfig;
struct GuildsConfig;
struct GuildsSeasonRewardsConfig;
struct HeroLevelMultiplierRow;
struct LeagueIntermediateMilestones;
struct LootRewardsRarityConfig;
struct NewsConfigEntry;
struct NewsRewardsConfig;
struct PrologueBackendConfig;
struct QuestsConfig;
struct RankedSeasonRewardsConfig;
struct RewardTrackItemRow;
struct SocialConfig;
struct SpecialOffersConfig;
struct TournamentBalancingBackendConfig;
struct TournamentRewardConfig;
struct VaultConfig;

// The tables of rewards, events, news and so on. The backend offers each table as a separate file with a type, such as
// "BRAVADON_NEWS". CdnItemConfigs.cpp lists the types. A table is null until it is loaded.
struct CdnItemConfigs : Record
{
    List<Ref<BattleRewardRow>> BattleRewardList;
    List<Ref<CharacterUpgradePriceListRow>> ChampionUpgradePriceList;
    List<Ref<CharacterUpgradePriceListRow>> HeroUpgradePriceList;
    List<Ref<RewardTrackItemRow>> RewardTrackConfigs;
    List<Ref<TournamentRewardConfig>> TournamentRewardConfigs;
    List<Ref<DailyDealRow>> DailyDealsLoot;
    List<Ref<LeagueIntermediateMilestones>> LeagueIntermediateMilestonesList;
    List<Ref<BattleRewardChampionAmountRow>> BattleRewardChampionAmountList;
    List<Ref<CoinReplacementAmountRow>> CoinReplacementAmountList;
    List<Ref<ChestRewardsAmountConfig>> ChestRewardsAmountConfigs;
    List<Ref<ChestRewardsRarityConfig>> ChestRewardsRarityConfigs;
    List<Ref<LootRewardsRarityConfig>> LootRewardsRarityConfigs;
    Ref<BackendConfigs::QuestsConfig> QuestsConfig;
    List<Ref<BattlePassValues>> BattlePassConfigs;
    List<Ref<NewsRewardsConfig>> NewsRewardsList;
    List<Ref<NewsConfigEntry>> NewsConfig; // Only the first entry is used.
    Ref<GameModesArray> GameModesConfig;
    List<Ref<HeroLevelMultiplierRow>> HeroHealthMultipliers; // in ascending order of levels, from level 1
    Ref<BackendConfigs::SpecialOffersConfig> SpecialOffersConfig;
    Ref<BackendConfigs::EventTemplatesConfig> EventTemplatesConfig;
    Ref<BackendConfigs::DungeonEventConfig> DungeonEventConfig;
    Ref<BackendConfigs::VaultConfig> VaultConfig;
    Ref<BackendConfigs::CountryFlagsConfig> CountryFlagsConfig;
    Ref<BackendConfigs::BattlePassCatchUpConfig> BattlePassCatchUpConfig;
    Ref<BackendConfigs::RankedSeasonRewardsConfig> RankedSeasonRewardsConfig;
    Ref<BackendConfigs::GuildsSeasonRewardsConfig> GuildsSeasonRewardsConfig;
    Ref<BackendConfigs::EventsScheduleConfig> EventsScheduleConfig;
    Ref<BackendConfigs::SocialConfig> SocialConfig;
    Ref<BackendConfigs::ChampionsStaminaConfig> ChampionsStaminaConfig;
    Ref<BackendConfigs::GuildsConfig> GuildsConfig;
    Ref<BackendConfigs::GameModesSystemConfig> GameModesSystemConfig;
    Ref<TournamentBalancingBackendConfig> CasualTournamentBalancingConfig;
    Ref<PrologueBackendConfig> PrologueConfig;
    RECORD_TYPE

    // Replaces the table of this type. Throws a FormatException if the text does not fit the table.
    void SetItem(std::string_view type, std::string_view json);

    static bool IsItemType(std::string_view type);
};

}
