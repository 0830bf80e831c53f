#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(AddGuildMemberStateConfig, StateConfig,
    FIELD(searchCharacterLimit))

RECORD(ArmoryStateConfig, StateConfig)

RECORD(GuildAdvancedSearchStateConfig, StateConfig,
    FIELD(minimumMembersBotLimit),
    FIELD(noFlagShortcode),
    FIELD(tooltipPrefab),
    FIELD(tooltipKey))

RECORD(GuildArenaHubStateConfig, StateConfig,
    FIELD(guildTournamentCatalogEntry),
    FIELD(tooltipPrefab),
    FIELD(tooltipKey),
    FIELD(dailyBattlesAmountKey),
    FIELD(moreWeeklyBattlesTextKey),
    FIELD(weekNumberTextKey),
    FIELD(seasonEndLocalizationKey),
    FIELD(guildPositionLocalizationKey),
    FIELD(qualificationLocalizationKey),
    FIELD(guildArenaId),
    FIELD(maxChampionsLocalizationKey),
    FIELD(characterLevelLocalizationKey),
    FIELD(maxChampionsTooltipLocalizationKey),
    FIELD(levelTooltipLocalizationKey),
    FIELD(guildTournamentArmyConfig),
    FIELD(arenaMusic))

RECORD(GuildArtifactGridStateConfig, StateConfig,
    FIELD(blueprintsTextCellPrefab),
    FIELD(inProgressTextCellPrefab),
    FIELD(guildArtifactGridCellPrefab),
    FIELD(guildArtifactBeginCraftingPrefab),
    FIELD(guildArtifactCraftingPrefab),
    FIELD(guildArtifactArmoryCraftingPrefab),
    FIELD(guildArtifactLockedPrefab))

RECORD(GuildFortressStateConfig, StateConfig,
    FIELD(fortressVisualisationConfig))

RECORD(GuildLobbyStateConfig, StateConfig,
    FIELD(guildMemberCountLocalizationKey),
    FIELD(guildIdLocalizationKey),
    FIELD(guildTooltipLocalizationKey),
    FIELD(lastActiveLocalizationKey),
    FIELD(onlineLocalizationKey),
    FIELD(guildTooltipPrefabReference))

RECORD(GuildsChatStateConfig, StateConfig,
    FIELD(messageLengthLimit),
    FIELD(dayLocalizationKey),
    FIELD(hourLocalizationKey),
    FIELD(minuteLocalizationKey),
    FIELD(timestampLocalizationKey),
    FIELD(joinedGuildLocalizationKey),
    FIELD(leftGuildLocalizationKey),
    FIELD(joinedGuildTextColor),
    FIELD(leftGuildTextColor),
    FIELD(joinedGuildGradientMapIndex),
    FIELD(leftGuildGradientMapIndex),
    FIELD(promotedGradientMapIndex),
    FIELD(deletedUserLocalizationKey),
    FIELD(bannedLocalizationKey),
    FIELD(temporarilyBannedLocalizationKey),
    FIELD(kickedLocalizationKey),
    FIELD(bannedGradientMapIndex),
    FIELD(bannedTextColor),
    FIELD(newMessagesCounterLocalizationKey))

RECORD(GuildsSearchStateConfig, StateConfig,
    FIELD(searchCharacterLimit),
    FIELD(membersLocalizationKey),
    FIELD(guildCreationRequirementNotMetKey),
    FIELD(prestigePointsCatalogEntry))

const std::string& GuildsSearchStateConfig::PrestigePointsSpriteText() const
{
    return Need(prestigePointsCatalogEntry).textSpriteCode;
}

}
