#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"

namespace Tovrask::Bravadon::Views
{

void GuildInfoPanelUiView::SetupMembersOnlinePanel(const std::string& name, const std::string& membersOnline)
{
    guildNameText->SetText(name);
    membersText->SetText(membersOnline);
    membersOnlineIcon->SetActive(true);
    membersCountIcon->SetActive(false);
}

void GuildInfoPanelUiView::SetupStandingsPanel(const std::string& name, const std::string& memberCount)
{
    guildNameText->SetText(name);
    membersText->SetText(memberCount);
    membersOnlineIcon->SetActive(false);
    membersCountIcon->SetActive(true);
}

void GuildInfoPanelCellUiView::Setup(const Data::GuildCellViewData& data)
{
    id = data.GuildId;
    index = data.Index;
    isCurrentGuild = data.IsCurrentGuild;
    forceShowNumber = data.ForceShowStandingsNumber;
    Q_EMIT guildChanged();

    crestUiView->Setup(data.CrestData);
    guildName->SetText(data.GuildName);
    guildMembersCount->SetText(data.MemberCountText);
    seasonTitleText->SetText(data.SeasonTitleText);
    scoreText->SetText(std::to_string(data.Score));
    flagIconText->SetText(data.FlagIconText);
    textStanding->SetText(data.IndexTextToShow);
}

void GuildMemberCellUiView::Setup(const Data::GuildUserCellViewData& data)
{
    indexText->SetText(std::to_string(data.Index + 1));
    roleText->SetText(data.GuildRoleLocalizedText);
    lastActiveText->SetText(data.LastActiveText);
    seasonPointsText->SetText(std::to_string(data.GuildSeasonScore));
}

}
