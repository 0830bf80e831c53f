#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct CreateEditGuildStateConfig : StateConfig
{
    std::string freeToJoinKey;
    std::string inviteOnlyKey;
    std::string requiresApprovalKey;
    std::string profanityFilterFailedKey;
    std::string notUniqueKey;
    std::string nameTooShort;
    std::string nameEditCostMessageKey;
    std::string crestEditCostMessageKey;
    std::string noFlagKey;
    AssetReference viewConfig;
    AssetReference shitListExplorer; // The filter for names and descriptions.
    std::string inviteOnlyInfoKey;
    std::string freeToJoinInfoKey;
    std::string requiresApprovalInfoKey;
    int nameInputFieldMaxLength = 0;
    int descriptionInputFieldMaxLength = 0;
    RECORD_TYPE
};

struct GuildHubStateConfig : StateConfig
{
    std::string tooltipLocalizationKey;
    std::string finishTournamentTooltipLocalizationKey;
    std::string noSeasonLocalizationKey;
    std::string noWeekLocalizationKey;
    AssetReference infoTooltipUiView;
    AssetReference loopMusic;
    RECORD_TYPE
};

struct NoGuildHubStateConfig : StateConfig
{
    std::string tooltipLocalizationKey;
    AssetReference infoTooltipUiView;
    std::string pendingInviteLocalizationKey;
    std::string pendingInvitesLocalizationKey;
    std::string requestExpirationLocalizationKey;
    AssetReference loopMusic;
    RECORD_TYPE
};

struct GuildInfoStateConfig : StateConfig
{
    std::string guildIdLocalizationKey;
    std::string allGuildMembersLocalizationKey;
    Host::Color missingRequirementsTextColor;
    std::string guildApplicationTypeInviteOnlyKey;
    std::string guildApplicationTypeRequiresApprovalKey;
    std::string guildApplicationTypeFreeToJoinKey;
    std::string lastActiveLocalizationKey;
    std::string onlineLocalizationKey;
    RECORD_TYPE
};

struct GuildLegalComplianceStateConfig : StateConfig
{
    std::string linkTextPrefix; // added before texts that have a link; the suffix is added behind them
    std::string linkTextSuffix;
    int numberOfGuildsInTournament = 0;
    std::string guildArenaId = "GuildArena";
    RECORD_TYPE
};

// What fills the placeholder of a slide's text.
enum class SlideshowLocalizationParameterType
{
    None,
    NumberOfWeeksInSeason,
    NumberOfOpponentsInGuildTournament,
};
ENUM_TYPE(SlideshowLocalizationParameterType)

// A slide. Texts, links and parameters with the same index belong together.
struct GuildLegalComplianceViewConfig : Record
{
    std::string slideTitle;
    std::vector<std::string> slideTexts;
    std::vector<std::string> slideLinks;
    std::vector<SlideshowLocalizationParameterType> slideParameters;
    bool showContinueButton = false;
    AssetReference middleIcon;
    int verticalSpacing = 0;
    bool initializeIconAsGuildEmblem = false;
    RECORD_TYPE
};

struct GuildLegalComplianceFullViewConfig : Record
{
    std::vector<const GuildLegalComplianceViewConfig*> guildLegalComplianceViewConfigs;
    RECORD_TYPE
};

struct GuildSeasonLeaderboardsStateConfig : StateConfig
{
    std::string topPositionRewardKey;
    std::string otherPositionsRewardKey;
    std::string endsInLocalizationKey;
    std::string seasonNumberLocalizationKey;
    std::string guildCellSeasonTitleLocalizationKey;
    // During the season, the leaderboard is hidden until it has this many guilds. At the end of the season, it is
    // always shown.
    int guildsRequiredOnSeasonLeaderboardsToShow = 0;
    RECORD_TYPE
};

struct GuildSeasonWeekStartStateConfig : StateConfig
{
    std::string seasonStartLocalizationKey;
    std::string weekStartLocalizationKey;
    std::string weekBegunLocalizationKey;
    RECORD_TYPE
};

struct GuildWeeklySplitStateConfig : StateConfig
{
    std::string titleLocalizationKey;
    std::string weeklyRewardsLocalizationKey;
    std::string weeklyConditionsLocalizationKey;
    std::string endsInLocalizationKey;
    std::string tooltipLocalizationKey;
    std::string weeklyStandingsTitleLocalizationKey;
    AssetReference guildRewardsTooltipAssetReference;
    AssetReference tooltipUiView;
    RECORD_TYPE
};

struct LockedGuildStateConfig : StateConfig
{
    std::string discordUrl; // The players' chat server.
    std::string titleLocalizationKey;
    RECORD_TYPE
};

// The level and the size of the armies in guild tournaments.
struct GuildTournamentArmyConfig : Record
{
    int characterLevel = 0;
    int armySizeLimit = 0;
    RECORD_TYPE
};

struct GuildFortressVisualisationConfig : Record
{
    std::vector<AssetReference> fortressSprites; // sorted by tier, lowest first
    RECORD_TYPE

    const AssetReference& GetFortressTierView(int tierView) const; // `tierView` counts from 1.
};

}
