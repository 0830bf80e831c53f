#include "Tovrask.Bravadon.Controllers/Guilds/GuildsSearchStateController.h"

#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/GuildAdvancedSearchStateModel.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Networking;
using Logic::SearchGuildParamsHelper;

GuildsSearchStateController::GuildsSearchStateController(Controllers::Context& context)
    : GuildStateController(context, "GuildsSearchState", ScreenType::Opaque)
{
}

void GuildsSearchStateController::OnCreate()
{
    GuildStateController::OnCreate();
    schedule = {NewGuildHubAutoOpen(Context(), Machine())};
    const auto& config = GetStateAsset<Config::GuildsSearchStateConfig>();
    model.emplace(config, Context().Application, Context().User, Guilds(), FlagsOf(Context()));

    Views::GuildsSearchStateUiView& view = UiView();
    view.ToggleGuildCreation(model->CanUserCreateGuild(), model->GetGuildCreationRequirementNotMetText());
    view.Search().SetCharacterLimit(config.searchCharacterLimit);
    Listen(view.Search().OnSearch(), [this] { Search(searchGuildParams); });
    Listen(view.OnCreateGuildButtonClicked(), [this] { PushState(NewCreateEditGuildState(Context())); });
    Listen(view.OnBackButtonClicked(), [this] { PresentGuildHubState(); });
    Listen(view.OnAdvancedSearchButtonClicked(), [this] { OpenAdvancedSearch(); });
    Search(SearchGuildParamsHelper::GetNewDefaultParameters());
}

void GuildsSearchStateController::OpenAdvancedSearch()
{
    const GuildAdvancedSearchStateArgs args{
        .SearchParameters = searchGuildParams,
        .OnSearchParametersUpdatedEvent = [this](SearchGuildParams params) { Search(std::move(params)); },
    };
    PushState(std::make_shared<GuildAdvancedSearchStateController>(Context(), args));
}

void GuildsSearchStateController::Search(SearchGuildParams params)
{
    searchGuildParams = std::move(params);
    searchGuildParams.Query = UiView().Search().GetInputFieldText();
    Spawn(RequestGuilds());
}

Task<> GuildsSearchStateController::RequestGuilds()
{
    const int search = ++searches;
    // These are copies, because the player can change the parameters before the server answers.
    const std::string text = searchGuildParams.Query;
    const Filter filter = SearchGuildParamsHelper::AreDefaultParams(searchGuildParams) ? Filter() : searchGuildParams;
    Views::SearchPanelUiView& panel = UiView().Search();
    panel.ShowSearching();

    const auto result = co_await ExecuteApiCallRequest(model->GetResults(filter), {.ShowSpinner = false});
    const int guildCount = static_cast<int>(model->Guilds.size()); // 0 if the search has failed
    if (search == searches) // Otherwise, the player has started another search in the meantime.
    {
        if (result.IsSuccess())
            ShowGuilds(filter);
        panel.SetNothingFoundActive(!showsGuilds); // After an error, the list keeps its previous rows.
        panel.SetSpinnerActive(false);
        panel.SetSearchButtonStatus(true);
    }
    ReportSearch(filter, text, guildCount); // Analytics also count a search that was replaced by another search.
}

void GuildsSearchStateController::ReportSearch(const Filter& filter, const std::string& text, int guildCount)
{
    if (Logic::GuildsSearchModel::ShouldSendAdvancedSearchAnalitics(filter))
        OnAdvancedGuildSearchParamsAppliedEvent.Raise(*filter, guildCount);
    OnGuildSearchEvent.Raise(guildCount, text);
}

void GuildsSearchStateController::ShowGuilds(const Filter& filter)
{
    Views::RowList::Rows rows;
    AddHeading(rows, filter);
    const GuildRows guildRows(Context(), *this);
    for (const Ref<GuildInfoBase>& guild : model->Guilds)
    {
        const bool isAvailable =
            model->IsGuildAvailableToJoin(*guild) && model->DoesPlayerHaveEnoughPrestigePoints(*guild);
        rows.push_back(
            guildRows.MakeRow(UiView().GuildCellPrefab(isAvailable), guildRows.GetGuildCellViewData(*guild)));
    }
    UiView().Search().Results().SetRowsFromStart(std::move(rows));
    showsGuilds = !model->Guilds.empty();
}

// Without a filter, the heading says that the guilds are suggestions. If the filter contains more than the search text,
// the heading has a button that resets the filter.
void GuildsSearchStateController::AddHeading(Views::RowList::Rows& rows, const Filter& filter)
{
    if (!filter)
    {
        rows.push_back(Views::SocialTextCellUiView::MakeRow(
            UiView().GuildTextCellPrefab(), Localizer::Instance().GetText("guilds_search.suggested")));
    }
    else if (SearchGuildParamsHelper::AreAdvancedParams(filter))
    {
        const auto reset = [this] { Search(SearchGuildParamsHelper::GetNewDefaultParameters()); };
        rows.push_back(
            Views::RowList::MakeRow<Views::GuildFilteredSearchCellUiView>(UiView().GuildFilteredSearchCellPrefab(),
                [reset](auto& cell, auto& binding) { binding.Listen(cell.OnResetButtonClicked(), reset); }));
    }
}

GuildAdvancedSearchStateController::GuildAdvancedSearchStateController(
    Controllers::Context& context, GuildAdvancedSearchStateArgs args)
    : StateController(context, "GuildAdvancedSearchState", ScreenType::Transparent), StateArgs(std::move(args))
{
}

void GuildAdvancedSearchStateController::OnCreate()
{
    using Model = Logic::GuildAdvancedSearchStateModel;
    StateController::OnCreate();
    const auto& config = GetStateAsset<Config::GuildAdvancedSearchStateConfig>();
    const int prestige = Logic::GetPrestigePoints(*Context().User.CurrentPlayer(), Context().Application.Catalogs);
    Views::GuildAdvancedSearchStateUiView& view = UiView();
    leagueCarousel.emplace(
        view.LeagueRequirementCarousel(), Model::GetGuildPrestigePointsOptions(Context().Application, prestige));
    membersCarousel.emplace(view.MinimumMembers(), Model::GetMembersOptions(config.minimumMembersBotLimit));
    view.ToggleResetFilterButton(SearchGuildParamsHelper::AreAdvancedParams(StateArgs.SearchParameters));
    SetupView(StateArgs.SearchParameters);

    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnResetButtonClickedEvent(), [this] { SetupView(SearchGuildParamsHelper::GetNewDefaultParameters()); });
    Listen(view.OnApplyFilterButtonEvent(), &GuildAdvancedSearchStateController::ApplyFilterAndPop);
    Listen(view.OnFlagSelectionButtonClicked(), &GuildAdvancedSearchStateController::PushFlagSelectionState);
    Listen(view.OnShowOnlyAvailableClicked(), [this](bool isOn) { newParameters.OnlyCanJoin = isOn; });
    Listen(view.OnTooltipClicked(),
        [this, &config]
        {
            Tooltip().PresentDescriptionTooltip(
                {&UiView().TooltipSource(), {.ArrowPosition = Views::TooltipArrowPosition::Bottom}},
                Localizer::Instance().GetText(config.tooltipKey));
        });
}

void GuildAdvancedSearchStateController::SetupView(const SearchGuildParams& parameters)
{
    newParameters = parameters;
    SetFlag(parameters.CountryFlag);
    UiView().SetupToggles(newParameters.OnlyCanJoin);
    leagueCarousel->SetSelected(newParameters.LeagueRequirement);
    membersCarousel->SetSelected(newParameters.MinimalMembers);
}

void GuildAdvancedSearchStateController::SetFlag(const std::string& flag)
{
    const bool isNone = flag == GetStateAsset<Config::GuildAdvancedSearchStateConfig>().noFlagShortcode;
    newParameters.CountryFlag = isNone ? "" : flag;
    UiView().SetLocationText(GetGuildLocationText(Context(), newParameters.CountryFlag, "guilds_search.anywhere"));
}

void GuildAdvancedSearchStateController::PushFlagSelectionState()
{
    const std::string& none = GetStateAsset<Config::GuildAdvancedSearchStateConfig>().noFlagShortcode;
    PushState(NewFlagSelectionState(Context(),
        {
            .PreSelectedCountry = newParameters.CountryFlag.empty() ? none : newParameters.CountryFlag,
            .NoFlagLocalizationKey = "guilds_search.anywhere",
            .OnFlagChanged = [this](const std::string& flag) { SetFlag(flag); },
        }));
}

void GuildAdvancedSearchStateController::ApplyFilterAndPop()
{
    newParameters.LeagueRequirement = leagueCarousel->GetSelected();
    newParameters.MinimalMembers = membersCarousel->GetSelected();
    StateArgs.OnSearchParametersUpdatedEvent(newParameters);
    PopState();
}

GuildsJoinInvitesStateController::GuildsJoinInvitesStateController(Controllers::Context& context)
    : GuildStateController(context, "GuildsJoinInvitesStateController", ScreenType::Opaque)
{
}

void GuildsJoinInvitesStateController::OnCreate()
{
    GuildStateController::OnCreate();
    // Without an invitation, there is nothing to show, so the guild's hub opens.
    schedule = {NewMembershipAutoOpen(
        Context(), Machine(), "GuildHubState", [this] { return GetInvitations().empty(); },
        [this] { PresentGuildHubState(); })};
    Listen(UiView().OnBackButtonClicked(), [this] { PresentGuildHubState(); });
    Listen(Guilds().OnGuildInfoChanged, [this] { ShowInvitations(); }); // An invitation may be withdrawn.
}

void GuildsJoinInvitesStateController::OnBringToFront()
{
    GuildStateController::OnBringToFront();
    ShowInvitations();
}

void GuildsJoinInvitesStateController::ShowInvitations()
{
    const GuildRows guildRows(Context(), *this);
    Views::RowList::Rows rows;
    for (const Ref<PendingGuildInviteData>& invitation : GetInvitations())
    {
        const GuildInfoBase& guild = *invitation->Guild;
        rows.push_back(
            guildRows.MakeRow(UiView().GuildCellPrefab(!guild.IsFull()), guildRows.GetGuildCellViewData(guild)));
    }
    UiView().Invitations().SetRowsFromStart(std::move(rows));
    MarkInvitationsAsSeen();
}

List<Ref<PendingGuildInviteData>> GuildsJoinInvitesStateController::GetInvitations() const
{
    if (!Guilds().IsDataLoaded())
        return {};
    return Guilds().GetCachedMembershipInfo()->IncomingGuildInvites;
}

State NewGuildsSearchState(Context& context) { return std::make_shared<GuildsSearchStateController>(context); }

State NewGuildsJoinInvitesState(Context& context)
{
    return std::make_shared<GuildsJoinInvitesStateController>(context);
}

}
