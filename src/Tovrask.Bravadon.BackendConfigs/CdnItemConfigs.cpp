#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"

#include "Base/NewerJson.h"
#include "Base/RecordValues.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"
#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/ChampionsStaminaConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/CharacterUpgradePriceListRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RewardTrack/RewardTrackItemRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentRewardConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

namespace
{

const RecordMember* TryGetTable(std::string_view type)
{
    const std::span tables(CdnItemConfigs::recordTable.members, CdnItemConfigs::recordTable.memberCount);
    const auto found = std::ranges::find(tables, type, &RecordMember::key);
    return found == tables.end() ? nullptr : &*found;
}

}

RECORD(CdnItemConfigs, Record,
    FIELD(BattleRewardList, "BRAVADON_ROUND_REWARDS"),
    FIELD(ChampionUpgradePriceList, "BRAVADON_CHAMPION_UPGRADES"),
    FIELD(HeroUpgradePriceList, "BRAVADON_HERO_UPGRADES"),
    FIELD(RewardTrackConfigs, "BRAVADON_TOURNAMENT_REWARD_TRACK"),
    FIELD(TournamentRewardConfigs, "BRAVADON_TOURNAMENT_PRESTIGE_POINTS"),
    FIELD(DailyDealsLoot, "BRAVADON_DAILY_DEALS_LOOT"),
    FIELD(LeagueIntermediateMilestonesList, "BRAVADON_LEAGUE_INTERMEDIATE_REWARDS"),
    FIELD(BattleRewardChampionAmountList, "BRAVADON_ROUND_REWARDS_CHAMPION_AMOUNT"),
    FIELD(CoinReplacementAmountList, "BRAVADON_COIN_REPLACEMENT_AMOUNT"),
    FIELD(ChestRewardsAmountConfigs, "BRAVADON_CHEST_REWARDS_AMOUNT"),
    FIELD(ChestRewardsRarityConfigs, "BRAVADON_CHEST_REWARDS_RARITIES"),
    FIELD(LootRewardsRarityConfigs, "BRAVADON_LOOT_REWARDS_RARITIES"),
    FIELD(QuestsConfig, "BRAVADON_QUESTS"),
    FIELD(BattlePassConfigs, "BRAVADON_BATTLE_PASS"),
    FIELD(NewsRewardsList, "BRAVADON_NEWS_REWARDS"),
    FIELD(NewsConfig, "BRAVADON_NEWS"),
    FIELD(GameModesConfig, "BRAVADON_GAME_MODES"),
    FIELD(HeroHealthMultipliers, "BRAVADON_HERO_HEALTH_MULTIPLIERS"),
    FIELD(SpecialOffersConfig, "BRAVADON_SPECIAL_OFFERS"),
    FIELD(EventTemplatesConfig, "BRAVADON_EVENTS"),
    FIELD(DungeonEventConfig, "BRAVADON_DUNGEONS"),
    FIELD(VaultConfig, "BRAVADON_VAULT"),
    FIELD(CountryFlagsConfig, "BRAVADON_COUNTRY_FLAGS"),
    FIELD(BattlePassCatchUpConfig, "BRAVADON_BATTLE_PASS_CATCH_UP"),
    FIELD(RankedSeasonRewardsConfig, "SEASON_REWARDS"),
    FIELD(GuildsSeasonRewardsConfig, "GUILD_SEASON_REWARDS"),
    FIELD(EventsScheduleConfig, "EVENTS_SCHEDULE"),
    FIELD(SocialConfig, "BRAVADON_SOCIAL"),
    FIELD(ChampionsStaminaConfig, "BRAVADON_CHAMPIONS_STAMINA"),
    FIELD(GuildsConfig, "BRAVADON_GUILDS"),
    FIELD(GameModesSystemConfig, "BRAVADON_GAME_MODES_SYSTEM"),
    FIELD(CasualTournamentBalancingConfig, "CASUAL_TOURNAMENT_BALANCING"),
    FIELD(PrologueConfig, "PROLOGUE_CONFIG"))

void CdnItemConfigs::SetItem(std::string_view type, std::string_view json)
{
    const RecordMember* table = TryGetTable(type);
    if (!table)
        throw ArgumentOutOfRangeException("Type", "There is no table for '" + std::string(type) + "'.");

    // Changes a copy first, because this object must stay unchanged if the text is invalid.
    CdnItemConfigs changed = *this;
    // The text may contain values that only a newer version of the game uses.
    Details::ReadNewerJson(json, *table->type, Details::PlaceOf(*table, &changed), BackendJson);
    *this = std::move(changed);
}

bool CdnItemConfigs::IsItemType(std::string_view type) { return TryGetTable(type) != nullptr; }

}
