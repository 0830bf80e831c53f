#include "Tovrask.Bravadon.Controllers/Guilds/GuildMembershipControllers.h"

#include "Base/Unicode.h"
#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

GuildJoinRequestsPopupStateController::GuildJoinRequestsPopupStateController(Controllers::Context& context)
    : GuildStateController(context, "GuildJoinRequestsPopupState", ScreenType::Transparent), Model(Guilds())
{
}

void GuildJoinRequestsPopupStateController::OnCreate()
{
    GuildStateController::OnCreate();
    ScheduleGuildAutoOpens();
    RefreshScroller();
    Listen(Guilds().OnJoinRequestsChanged, &GuildJoinRequestsPopupStateController::RefreshScroller);
    Listen(UiView().OnRejectAllButtonClicked(), &GuildJoinRequestsPopupStateController::AskToRejectAll);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
}

void GuildJoinRequestsPopupStateController::OnIdle()
{
    if (isDone)
        PopState();
}

void GuildJoinRequestsPopupStateController::RefreshScroller()
{
    Guilds().MarkAllGuildJoinRequestsAsSeen();
    Model.UpdateJoinRequests();
    UserRows users(Context(), *this, AssetFactory());
    users.LoadRankedViews = false; // This list shows no ranks.

    Views::RowList::Rows rows;
    for (const User& user : Model.JoinRequests)
    {
        const Data::SocialUserCellViewData data = users.Describe(*user);
        rows.push_back(users.MakeRow(UiView().UserCellPrefab(), data,
            [this, user, name = data.UserNameWithFlag](Views::SocialUserCellUiView& cell, Views::RowBinding& binding)
            {
                binding.Listen(cell.OnAcceptButtonClicked(), [this, user] { AcceptRequest(user); });
                binding.Listen(cell.OnDenyButtonClicked(), [this, user, name] { AskToReject(user, name); });
            }));
    }
    UiView().SetEmpty(rows.empty());
    UiView().Requests().SetRows(std::move(rows));
}

void GuildJoinRequestsPopupStateController::AcceptRequest(User user)
{
    Ask(Model.AcceptJoinRequest(user->SocialId), [this, user](const auto&) { OnRequestAccepted.Raise(user); });
}

void GuildJoinRequestsPopupStateController::AskToReject(User user, const std::string& nameWithFlag)
{
    PushConfirmation(MessageBoxFactory::CreateRejectGuildJoinRequestMessage(
        Context(), nameWithFlag, [this, user] { Reject(user); }));
}

void GuildJoinRequestsPopupStateController::Reject(User user)
{
    Ask(Model.RejectJoinRequest(user->SocialId), [this, user](const auto&) { OnRejected({user}); });
}

void GuildJoinRequestsPopupStateController::AskToRejectAll()
{
    PushConfirmation(MessageBoxFactory::CreateRejectGuildJoinRequestsMessage(Context(), [this] { RejectAll(); }));
}

void GuildJoinRequestsPopupStateController::RejectAll()
{
    const std::vector<User> users = Model.JoinRequests; // a copy, because the model's list is empty after the rejection
    Ask(Model.RejectAllJoinRequests(),
        [this, users](const auto&)
        {
            isDone = true; // Closes this popup as soon as the confirmation has closed.
            OnRejected(users);
        });
}

void GuildJoinRequestsPopupStateController::PushConfirmation(State messageBox)
{
    confirmationPopupState = messageBox;
    PushState(std::move(messageBox));
}

void GuildJoinRequestsPopupStateController::OnRejected(const std::vector<User>& users)
{
    OnRequestDenied.Raise(users);
    if (const State box = confirmationPopupState.lock())
        box->PopState();
}

AddGuildMemberStateController::AddGuildMemberStateController(Controllers::Context& context)
    : GuildStateController(context, "AddGuildMemberState", ScreenType::Opaque), model(Social(), context.User)
{
}

void AddGuildMemberStateController::OnCreate()
{
    GuildStateController::OnCreate();
    Views::AddGuildMemberStateUiView& view = UiView();
    guildInfoPanelController.emplace(Context(), view.GuildInfoPanel(), /*isEditModeEnabled=*/true);
    view.Search().SetCharacterLimit(GetStateAsset<Config::AddGuildMemberStateConfig>().searchCharacterLimit);

    Listen(view.Search().OnSearch(), &AddGuildMemberStateController::SearchForAndDisplayUsers);
    Listen(view.Search().OnValueChanged(), [this] { UpdateSearchButtonState(); });
    Listen(view.OnBackButtonClicked(), [this] { PopState(); });
    Listen(view.OnGuildPanelClicked(), [this] { PopState(); });
    Listen(view.OnExitStateButtonClicked(), [this] { PresentGuildHubState(); });
    Spawn(FetchAndShow(model.FetchPreviousOpponentProfiles(), /*arePreviousOpponents=*/true));
}

void AddGuildMemberStateController::SearchForAndDisplayUsers()
{
    const std::string text = UiView().Search().GetInputFieldText();
    if (!IsBlank(text))
        Spawn(FetchAndShow(model.GetResults(text), /*arePreviousOpponents=*/false));
}

// Before the first search, the list suggests the player's previous opponents.
Task<> AddGuildMemberStateController::FetchAndShow(Task<Logic::ApiCallResult<Users>> request, bool arePreviousOpponents)
{
    const int search = ++searches;
    Views::SearchPanelUiView& panel = UiView().Search();
    panel.ShowSearching();
    UiView().ShowSearchHint(false);
    const auto result = co_await ExecuteApiCallRequest(std::move(request), {.ShowSpinner = false});
    if (search != searches) // The player has started another search in the meantime.
        co_return;

    // After an error, the response is empty. The player sees a toast with the error, and an empty list.
    Views::RowList::Rows rows;
    if (arePreviousOpponents && !result.Response.empty())
    {
        rows.push_back(Views::SocialTextCellUiView::MakeRow(
            UiView().PreviousOpponentsSeparatorCellPrefab(), Localizer::Instance().GetText("guild.recent_opponents")));
    }
    AddUsers(rows, result.Response);
    const bool isEmpty = rows.empty();
    panel.SetSpinnerActive(false);
    panel.SetNothingFoundActive(isEmpty && !arePreviousOpponents);
    UiView().ShowSearchHint(isEmpty && arePreviousOpponents);
    panel.Results().SetRowsFromStart(std::move(rows));
    UpdateSearchButtonState();
}

void AddGuildMemberStateController::AddUsers(Views::RowList::Rows& rows, const Users& found)
{
    UserRows users(Context(), *this, AssetFactory());
    users.LoadRankedViews = false; // This list shows no ranks.
    int index = 0;
    for (const Ref<Networking::SocialUserData>& user : found)
    {
        Data::SocialUserCellViewData data = users.Describe(*user);
        data.GuildName = Host::ToShownName(model.GetGuildName(*user));
        data.Index = index++;
        rows.push_back(Views::RowList::MakeRow<Views::PotentialGuildMemberCellUiView>(UiView().GuildMemberCellPrefab(),
            [users, data](auto& cell, auto& binding)
            {
                users.Fill(cell.User(), binding, data);
                cell.SetIndex(data.Index);
            }));
    }
}

void AddGuildMemberStateController::UpdateSearchButtonState()
{
    UiView().Search().SetSearchButtonStatus(!UiView().Search().GetInputFieldText().empty());
}

State NewGuildJoinRequestsPopupState(Context& context)
{
    return std::make_shared<GuildJoinRequestsPopupStateController>(context);
}

State NewAddGuildMemberState(Context& context) { return std::make_shared<AddGuildMemberStateController>(context); }

}
