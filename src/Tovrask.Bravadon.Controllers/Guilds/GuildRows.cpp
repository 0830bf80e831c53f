#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildHubModels.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildLobbyStateModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Networking;

Data::GuildCellViewData GuildRows::GetGuildCellViewData(
    const GuildInfoBase& guild, int index, std::string title, bool showSeasonScore) const
{
    const Ref<GuildInfoFull> own = context.Application.Social->Guilds.GetGuild();
    return {
        .GuildId = guild.GuildId,
        .GuildName = Host::ToShownName(guild.Name),
        .MemberCountText = Localizer::Instance().GetText(
            "guilds_search.members_count", guild.MemberCount, GuildInfoBase::MaximumMembersCount),
        .CrestData = Logic::GuildCrestDataMapper::ToUiData(guild.CrestData, context.Application.Catalogs),
        .Score = showSeasonScore ? guild.SeasonCrowns : guild.WeeklySplitCrowns,
        .Index = index,
        .IndexTextToShow = std::to_string(index + 1),
        .IsCurrentGuild = own && own->BaseInfo->GuildId == guild.GuildId,
        .SeasonTitleText = std::move(title),
        .FlagIconText = FlagsOf(context).GetFlagIconProcessedText(guild.CountryFlag),
    };
}

Views::RowList::Row GuildRows::MakeRow(const Views::RowTemplate& rowTemplate, Data::GuildCellViewData guild) const
{
    return Views::RowList::MakeRow<Views::GuildInfoPanelCellUiView>(rowTemplate,
        [rows = *this, guild = std::move(guild)](auto& cell, auto& binding)
        {
            cell.Setup(guild);
            if (!guild.IsBotGuild)
                binding.Listen(cell.OnClick(), [rows, id = guild.GuildId] { rows.Open(id); });
        });
}

void GuildRows::Open(const std::string& guildId) const
{
    screen.PushState(NewGuildInfoState(context, {guildId, screen.Id()}));
}

GuildInfoMembersScrollerController::GuildInfoMembersScrollerController(
    Context& context, UserRows users, Views::RowList& list, const Views::RowTemplate& memberRow, Args args)
    : context(context), users(users), list(list), memberRow(memberRow), args(std::move(args))
{
    this->users.LoadRankedViews = false;
}

void GuildInfoMembersScrollerController::RequestScreenRefresh(const GuildInfoFull& guild)
{
    Views::RowList::Rows rows;
    for (Data::GuildUserCellViewData& member : Describe(guild))
    {
        rows.push_back(Views::RowList::MakeRow<Views::GuildMemberCellUiView>(memberRow,
            [users = users, member = std::move(member)](auto& cell, auto& binding)
            {
                users.Fill(cell.User(), binding, member);
                cell.Setup(member);
            }));
    }
    list.SetRows(std::move(rows));
}

std::vector<Data::GuildUserCellViewData> GuildInfoMembersScrollerController::Describe(const GuildInfoFull& guild) const
{
    const Localizer& localizer = Localizer::Instance();
    const Config::GuildRolesCatalog& roles = *context.Application.Catalogs.GuildRolesCatalog;
    // Either all members are shown with their activity, or none of them.
    const bool showActiveness =
        std::ranges::all_of(guild.Members, [](const auto& member) { return member->SocialActivity != nullptr; });

    std::vector<Data::GuildUserCellViewData> cells;
    for (const Ref<GuildMemberData>& member : Logic::GetMembersInOrder(guild, roles))
    {
        const Config::GuildRoleCatalogEntry* role = roles.GetEntry(member->RoleId);
        Data::GuildUserCellViewData cell{
            users.Describe(member->ProfileEntry(), /*guildName=*/""),
            /*GuildRoleLocalizedText=*/role ? localizer.GetText(role->titleLocalizationKey) : "",
            /*GuildSeasonScore=*/member->SeasonCrowns,
            /*LastActiveText=*/showActiveness ? GetActivityText(*member) : "",
        };
        cell.Index = static_cast<int>(cells.size());
        cell.IsOnline = showActiveness && member->Online();
        cell.IsUserCurrentPlayer = member->SocialId == context.Application.Social->SocialUser.GetUserSocialId();
        cells.push_back(std::move(cell));
    }
    return cells;
}

std::string GuildInfoMembersScrollerController::GetActivityText(const GuildMemberData& member) const
{
    if (member.Online())
        return Localizer::Instance().GetText(args.OnlineLocalizationKey);
    if (!member.SocialActivity->LastOnline)
        return "";

    // The text has only whole minutes. Without the minimum, it could be "0m".
    const TimeSpan away = std::max(DateTime::UtcNow() - *member.SocialActivity->LastOnline, TimeSpan::FromMinutes(1));
    return Localizer::Instance().GetText(
        args.LastActiveLocalizationKey, Logic::TimerTextGenerator::GetLocalizedShortTimeFormatLongSpan(away));
}

GuildInfoPanelController::GuildInfoPanelController(
    Context& context, Views::GuildInfoPanelUiView& view, bool isEditModeEnabled)
    : context(context),
      view(&view),
      isEditModeEnabled(isEditModeEnabled),
      changes(context.Application.Social->Guilds.OnGuildInfoChanged.Subscribe([this] { Setup(); }))
{
    Setup();
}

void GuildInfoPanelController::Setup()
{
    Logic::SocialContext& social = *context.Application.Social;
    const Ref<GuildInfoFull> guild = social.Guilds.GetGuild();
    if (!guild || !view) // The view can be destroyed before this controller.
        return;

    const auto texts = Logic::GuildInfoPanelModel::GetUiViewData(*guild);
    view->SetupMembersOnlinePanel(texts.Name, texts.MembersOnline);
    view->SetupCrest(Logic::GuildCrestDataMapper::ToUiData(guild->BaseInfo->CrestData, context.Application.Catalogs));
    view->SetEditMode(isEditModeEnabled && Logic::MemberHasEditGuildPermissions(social));
}

}
