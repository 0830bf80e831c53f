#pragma once

#include <string>

namespace Tovrask::Bravadon::Data
{

// The action that the guild info screen offers.
enum class GuildInfoUiState
{
    Join,
    JoinDisabled,
    JoinOrCancel,
    Request,
    RequestDisabled,
    CancelRequest,
    AlreadyInGuild,
    GuildsFeatureDisabled,
    PlayersGuild,
    Last,
};

// The texts are translated. Texts that players wrote contain no markup.
struct GuildInfoData
{
    std::string GuildName;
    std::string GuildId;
    std::string GuildDescription;
    std::string GuildIdText;
    std::string RequiredPoints;
    std::string Location;
    std::string TypeText;
    bool CanJoinGuild = false;
    std::string AllGuildMembersText;
    bool HasRequiredPoints = false;
    bool IsGuildFull = false;
    bool IsGuildInviteOnly = false;
    bool IsCurrentPlayerInGuild = false;
    GuildInfoUiState UiState = GuildInfoUiState::Join;
};

struct GuildLobbyViewData
{
    std::string GuildIdText;
    std::string GuildDescription;
    std::string MemberCountText;
    bool IsEditEnabled = false;
    bool JoinButtonNotificationActive = false;
    bool ShowInviteButton = false;
};

struct GuildWeeklySplitData
{
    std::string Title;
    std::string ConditionsTitle;
    std::string RewardsTitle;
    bool ShouldShowNavigationBar = false;
};

// The parts that are visible in the hub of a player without a guild.
struct NoGuildHubData
{
    bool ShowPendingRequests = false;
    bool ShowPendingInvitations = false;
};

// The runes for an artifact's next tier. If all tiers are done, the bar is full.
struct GuildArtifactProgressBarData
{
    float CompletionRequirement = 0;
    float TotalContribution = 0;
};

}
