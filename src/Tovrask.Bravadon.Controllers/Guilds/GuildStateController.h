#pragma once

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialStateController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen of the guild tab. By default, it has a navigation bar and a currency bar.
template<class TUiView, class TWorldView = Views::StateWorldView>
class GuildStateController : public SocialStateController<TUiView, TWorldView>
{
public:
    std::optional<Data::NavigationalSettings> NavigationalSettings() override
    {
        return Data::NavigationalSettings{.SelectedNavigation = Data::NavigationButtonType::Guild};
    }

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::UsualCurrencyBar(); }

protected:
    using SocialStateController<TUiView, TWorldView>::SocialStateController;

    Logic::SocialContext& Social() const { return Need(this->Context().Application.Social); }
    Logic::GuildsHandler& Guilds() const { return Social().Guilds; }
    Ref<BackendConfigs::GuildsConfig> GuildsConfig() const
    {
        return this->Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::GuildsConfig);
    }

    void PresentGuildHubState()
    {
        GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(this->Context(), this->Machine());
    }

    void ScheduleGuildAutoOpens()
    {
        this->schedule = GuildHubStateHandler::GetAutoOpenStates(this->Context(), this->Machine());
    }
    void ScheduleGuildAutoOpensWithSeasonEndCheck()
    {
        this->schedule = GuildHubStateHandler::GetAutoOpenStatesWithSeasonEndCheck(this->Context(), this->Machine());
    }

    // If the player is no longer in a guild, the guild tab opens. Otherwise, the synchronizations load the data that is
    // missing.
    void ScheduleInGuild(const std::vector<GuildAutoOpen>& synchronizations)
    {
        this->schedule = {NewMembershipAutoOpen(
            this->Context(), this->Machine(), "GuildHubState", [this] { return !this->Guilds().GetGuild(); },
            [this] { this->PresentGuildHubState(); })};
        this->schedule.insert(this->schedule.end(), synchronizations.begin(), synchronizations.end());
    }

    // Call this in OnCreate if the data for this screen is missing. The guild tab opens as soon as this screen is open.
    // OnBringToFront and OnDestroy are still called, so they must also work without the data.
    void OpenGuildTabInstead()
    {
        this->schedule = {std::make_shared<AutoOpen>(
            "GuildHubState", [] { return true; }, [this] { PresentGuildHubState(); })};
    }

    // Call this each time the screen shows invitations. Does nothing while another screen covers this one.
    void MarkInvitationsAsSeen()
    {
        if (!this->IsInFront())
            return;
        Guilds().MarkAllGuildInvitesAsSeen();
        this->Context().NavigationController->UpdateNotifications();
    }

    void ShowDescription(Host::SceneObject& source, std::string text,
        Views::TooltipArrowPosition arrow = Views::TooltipArrowPosition::Top)
    {
        this->Tooltip().PresentDescriptionTooltip({&source, {.ArrowPosition = arrow}}, std::move(text));
    }
};

}
