#pragma once

#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen about the guild's season. By default, it has neither a navigation bar nor a currency bar.
template<class TUiView, class TWorldView = Views::StateWorldView>
class GuildSeasonStateController : public GuildStateController<TUiView, TWorldView>
{
public:
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    using GuildStateController<TUiView, TWorldView>::GuildStateController;

    Logic::GuildsSeasonHandler& Season() const { return this->Social().GuildsSeason; }
    const Config::Catalogs& Catalogs() const { return this->Context().Application.Catalogs; }

    Data::GuildCrestUiViewData OwnCrest() const // Empty without a guild.
    {
        const auto guild = this->Guilds().GetGuild();
        return guild ? Logic::GuildCrestDataMapper::ToUiData(guild->BaseInfo->CrestData, Catalogs())
                     : Data::GuildCrestUiViewData();
    }

    void ShowTextOnClick(Views::ButtonComponent& button, const std::string& key,
        Views::TooltipArrowPosition arrow = Views::TooltipArrowPosition::Top)
    {
        this->Listen(button.OnClicked,
            [=, this, &button] { this->ShowDescription(button, Localizer::Instance().GetText(key), arrow); });
    }

    // Opens the guild hub at the end date, because the hub shows what happens next. Without an end date, the countdown
    // is hidden. Call this function again when the end date changes.
    void LeaveAtEnd(Views::CountdownTimerUiView& countdown, std::optional<DateTime> end, const std::string& textKey)
    {
        countdown.SetActive(end.has_value());
        if (leavesAt == end)
            return;

        leavesAt = end;
        // The countdown opens the hub if this screen is in front at the end date. Otherwise, the schedule opens the hub
        // when this screen is in front again.
        const auto leaveIfInFront = [this]
        {
            if (this->Machine().CurrentState() == this)
                this->PresentGuildHubState();
        };
        this->BindCountdown(countdown, end, leaveIfInFront, textKey);
        ScheduleLeaving();
    }

private:
    void ScheduleLeaving()
    {
        if (isLeavingScheduled)
            return; // One entry is enough, because it always reads the latest end date.

        isLeavingScheduled = true;
        this->schedule.push_back(std::make_shared<AutoOpen>(
            "GuildHubState", [this] { return leavesAt && *leavesAt <= DateTime::UtcNow(); },
            [this] { this->PresentGuildHubState(); }));
    }

    std::optional<DateTime> leavesAt;
    bool isLeavingScheduled = false;
};

}
