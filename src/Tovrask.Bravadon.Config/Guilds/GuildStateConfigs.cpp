#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"

namespace Tovrask::Bravadon::Config
{

ENUM(SlideshowLocalizationParameterType,
    VALUE(None),
    VALUE(NumberOfWeeksInSeason),
    VALUE(NumberOfOpponentsInGuildTournament))

RECORD(CreateEditGuildStateConfig, StateConfig,
    FIELD(freeToJoinKey),
    FIELD(inviteOnlyKey),
    FIELD(requiresApprovalKey),
    FIELD(profanityFilterFailedKey),
    FIELD(notUniqueKey),
    FIELD(nameTooShort),
    FIELD(nameEditCostMessageKey),
    FIELD(crestEditCostMessageKey),
    FIELD(noFlagKey),
    FIELD(viewConfig),
    FIELD(shitListExplorer),
    FIELD(inviteOnlyInfoKey),
    FIELD(freeToJoinInfoKey),
    FIELD(requiresApprovalInfoKey),
    FIELD(nameInputFieldMaxLength),
    FIELD(descriptionInputFieldMaxLength))

RECORD(GuildHubStateConfig, StateConfig,
    FIELD(tooltipLocalizationKey),
    FIELD(finishTournamentTooltipLocalizationKey),
    FIELD(noSeasonLocalizationKey),
    FIELD(noWeekLocalizationKey),
    FIELD(infoTooltipUiView),
    FIELD(loopMusic))

RECORD(NoGuildHubStateConfig, StateConfig,
    FIELD(tooltipLocalizationKey),
    FIELD(infoTooltipUiView),
    FIELD(pendingInviteLocalizationKey),
    FIELD(pendingInvitesLocalizationKey),
    FIELD(requestExpirationLocalizationKey),
    FIELD(loopMusic))

RECORD(GuildInfoStateConfig, StateConfig,
    FIELD(guildIdLocalizationKey),
    FIELD(allGuildMembersLocalizationKey),
    FIELD(missingRequirementsTextColor),
    FIELD(guildApplicationTypeInviteOnlyKey),
    FIELD(guildApplicationTypeRequiresApprovalKey),
    FIELD(guildApplicationTypeFreeToJoinKey),
    FIELD(lastActiveLocalizationKey),
    FIELD(onlineLocalizationKey))

RECORD(GuildLegalComplianceStateConfig, StateConfig,
    FIELD(linkTextPrefix),
    FIELD(linkTextSuffix),
    FIELD(numberOfGuildsInTournament),
    FIELD(guildArenaId))

RECORD(GuildLegalComplianceViewConfig, Record,
    FIELD(slideTitle),
    FIELD(slideTexts),
    FIELD(slideLinks),
    FIELD(slideParameters),
    FIELD(showContinueButton),
    FIELD(middleIcon),
    FIELD(verticalSpacing),
    FIELD(initializeIconAsGuildEmblem))

RECORD(GuildLegalComplianceFullViewConfig, Record,
    FIELD(guildLegalComplianceViewConfigs))

RECORD(GuildSeasonLeaderboardsStateConfig, StateConfig,
    FIELD(topPositionRewardKey),
    FIELD(otherPositionsRewardKey),
    FIELD(endsInLocalizationKey),
    FIELD(seasonNumberLocalizationKey),
    FIELD(guildCellSeasonTitleLocalizationKey),
    FIELD(guildsRequiredOnSeasonLeaderboardsToShow))

RECORD(GuildSeasonWeekStartStateConfig, StateConfig,
    FIELD(seasonStartLocalizationKey),
    FIELD(weekStartLocalizationKey),
    FIELD(weekBegunLocalizationKey))

RECORD(GuildWeeklySplitStateConfig, StateConfig,
    FIELD(titleLocalizationKey),
    FIELD(weeklyRewardsLocalizationKey),
    FIELD(weeklyConditionsLocalizationKey),
    FIELD(endsInLocalizationKey),
    FIELD(tooltipLocalizationKey),
    FIELD(weeklyStandingsTitleLocalizationKey),
    FIELD(guildRewardsTooltipAssetReference),
    FIELD(tooltipUiView))

RECORD(LockedGuildStateConfig, StateConfig,
    FIELD(discordUrl),
    FIELD(titleLocalizationKey))

RECORD(GuildTournamentArmyConfig, Record,
    FIELD(characterLevel),
    FIELD(armySizeLimit))

RECORD(GuildFortressVisualisationConfig, Record,
    FIELD(fortressSprites))

const AssetReference& GuildFortressVisualisationConfig::GetFortressTierView(int tierView) const
{
    if (tierView > static_cast<int>(fortressSprites.size()))
        throw ArgumentOutOfRangeException("tierView", "Level cannot be higher than max fortress sprite!");

    return At(fortressSprites, tierView - 1); // At throws if the tier is below 1.
}

}
