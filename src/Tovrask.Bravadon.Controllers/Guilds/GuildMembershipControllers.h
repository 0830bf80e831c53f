#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/Guilds/AddGuildMemberStateModel.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildHubModels.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildSearchViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Lists the players who ask to join the player's guild.
class GuildJoinRequestsPopupStateController : public GuildStateController<Views::GuildJoinRequestsPopupStateUiView>
{
public:
    using User = Ref<Networking::SocialUserData>;

    explicit GuildJoinRequestsPopupStateController(Controllers::Context& context);

    Event<User> OnRequestAccepted;
    Event<std::vector<User>> OnRequestDenied;
    Logic::GuildJoinRequestsPopupStateModel Model;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return {}; }

protected:
    void OnCreate() override;
    void OnIdle() override;

private:
    void RefreshScroller();
    void AcceptRequest(User user);
    void AskToReject(User user, const std::string& nameWithFlag);
    void Reject(User user);
    void AskToRejectAll();
    void RejectAll();
    void PushConfirmation(State messageBox);
    void OnRejected(const std::vector<User>& users);

    std::weak_ptr<IStateBase> confirmationPopupState;
    bool isDone = false; // true after all requests were declined at once; this screen then closes, too
};

// Searches for players. Their profiles have a button for inviting them to the guild.
class AddGuildMemberStateController : public GuildStateController<Views::AddGuildMemberStateUiView>
{
public:
    explicit AddGuildMemberStateController(Controllers::Context& context);

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;

private:
    using Users = Logic::AddGuildMemberStateModel::Users;

    void SearchForAndDisplayUsers();
    Task<> FetchAndShow(Task<Logic::ApiCallResult<Users>> request, bool arePreviousOpponents);
    void AddUsers(Views::RowList::Rows& rows, const Users& found);
    void UpdateSearchButtonState();

    Logic::AddGuildMemberStateModel model;
    std::optional<GuildInfoPanelController> guildInfoPanelController;
    int searches = 0; // Only the latest search fills the list.
};

}
