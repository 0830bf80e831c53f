#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildInfoStateModel.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows any guild, and lets the player join it.
class GuildInfoStateController : public GuildStateController<Views::GuildInfoStateUiView>
{
public:
    GuildInfoStateController(Controllers::Context& context, GuildInfoStateArgs args);

    // These events are raised after the server has done what was requested, not when a button is tapped.
    Event<Ref<Networking::GuildInfoFull>> OnGuildInfoLoaded;
    Event<> OnJoinButtonClicked;
    Event<> OnJoinRequestButtonClicked;
    Event<> OnInviteAcceptClicked;
    Event<> OnRequestCanceled;
    Event<> OnInvitationDeclinedButtonClicked;

    const GuildInfoStateArgs Args;
    // Null until loaded. Replaced after a refused join request, and when the player becomes a member.
    Ref<Networking::GuildInfoFull> GuildInfo;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { PopState(); }

private:
    Task<> LoadGuild();
    void UpdateMembership();
    void SetupUiView();
    void HandleSendingJoinRequest();
    Task<> SendJoinRequest(State openMessageBox); // The message box, which may be null, closes after the request.
    bool HasJoinedOrAsked(const Networking::GuildInfoBase& guild) const;
    void RaiseJoinEvent(const Networking::GuildInfoBase& guild, bool wasInvited) const;
    void CancelPendingAndSendNewJoinRequest();
    void CancelRequest();
    void DeclineInvitation();

    std::optional<Logic::GuildInfoStateModel> model;
    std::optional<GuildInfoMembersScrollerController> scrollerController;
    std::weak_ptr<IStateBase> confirmationBox;
};

}
