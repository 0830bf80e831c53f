#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;
struct GuildFortressVisualisationConfig;
struct GuildTournamentArmyConfig;
struct TournamentCatalogEntry;

struct AddGuildMemberStateConfig : StateConfig
{
    int searchCharacterLimit = 0;
    RECORD_TYPE
};

struct ArmoryStateConfig : StateConfig
{
    RECORD_TYPE
};

struct GuildAdvancedSearchStateConfig : StateConfig
{
    int minimumMembersBotLimit = 0;
    std::string noFlagShortcode = "NF";
    AssetReference tooltipPrefab;
    std::string tooltipKey;
    RECORD_TYPE
};

struct GuildArenaHubStateConfig : StateConfig
{
    const TournamentCatalogEntry* guildTournamentCatalogEntry = nullptr;
    AssetReference tooltipPrefab;
    std::string tooltipKey = "guilds_weekly_split.info_text";
    std::string dailyBattlesAmountKey = "guilds_weekly_battle.daily_guild_battle";
    std::string moreWeeklyBattlesTextKey = "guilds_weekly_battle.new_battle";
    std::string weekNumberTextKey = "guilds_weekly_split.week_number";
    std::string seasonEndLocalizationKey = "ranked.season.ends_in";
    std::string guildPositionLocalizationKey = "trophy_calculation.position_number";
    std::string qualificationLocalizationKey;
    std::string guildArenaId = "GuildArena";
    std::string maxChampionsLocalizationKey = "guilds_hub.team_limit";
    std::string characterLevelLocalizationKey = "guilds_hub.team_levels";
    std::string maxChampionsTooltipLocalizationKey = "guilds_weekly_split.info_text_available_champions";
    std::string levelTooltipLocalizationKey = "guilds_weekly_split.info_text_team_composition";
    const GuildTournamentArmyConfig* guildTournamentArmyConfig = nullptr;
    AssetReference arenaMusic;
    RECORD_TYPE
};

struct GuildArtifactGridStateConfig : StateConfig
{
    AssetReference blueprintsTextCellPrefab;
    AssetReference inProgressTextCellPrefab;
    AssetReference guildArtifactGridCellPrefab;
    AssetReference guildArtifactBeginCraftingPrefab;
    AssetReference guildArtifactCraftingPrefab;
    AssetReference guildArtifactArmoryCraftingPrefab;
    AssetReference guildArtifactLockedPrefab;
    RECORD_TYPE
};

struct GuildFortressStateConfig : StateConfig
{
    const GuildFortressVisualisationConfig* fortressVisualisationConfig = nullptr;
    RECORD_TYPE
};

struct GuildLobbyStateConfig : StateConfig
{
    std::string guildMemberCountLocalizationKey;
    std::string guildIdLocalizationKey;
    std::string guildTooltipLocalizationKey;
    std::string lastActiveLocalizationKey;
    std::string onlineLocalizationKey;
    AssetReference guildTooltipPrefabReference;
    RECORD_TYPE
};

struct GuildsChatStateConfig : StateConfig
{
    int messageLengthLimit = 0;
    std::string dayLocalizationKey;
    std::string hourLocalizationKey;
    std::string minuteLocalizationKey;
    std::string timestampLocalizationKey;
    std::string joinedGuildLocalizationKey;
    std::string leftGuildLocalizationKey;
    Host::Color joinedGuildTextColor;
    Host::Color leftGuildTextColor;
    int joinedGuildGradientMapIndex = 0;
    int leftGuildGradientMapIndex = 0;
    int promotedGradientMapIndex = 0;
    std::string deletedUserLocalizationKey = "guilds_chat.removed_user_nickname";
    std::string bannedLocalizationKey = "guilds_chat.user_banned_permanently";
    std::string temporarilyBannedLocalizationKey = "guilds_chat.user_banned_temporarily";
    std::string kickedLocalizationKey = "guilds_chat.user_kicked_guild";
    int bannedGradientMapIndex = 0;
    Host::Color bannedTextColor;
    std::string newMessagesCounterLocalizationKey = "guilds_chat.new_messages_counter";
    RECORD_TYPE
};

struct GuildsSearchStateConfig : StateConfig
{
    int searchCharacterLimit = 0;
    std::string membersLocalizationKey = "guilds_search.members_count";
    std::string guildCreationRequirementNotMetKey = "guilds_creation.requirements";
    const CurrencyCatalogEntry* prestigePointsCatalogEntry = nullptr;
    RECORD_TYPE

    const std::string& PrestigePointsSpriteText() const;
};

}
