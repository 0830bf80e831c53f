#pragma once

#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonStateController.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildRewardsStateModel.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildWeekViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Grants the rewards for the guild's final place as soon as the screen opens, but only once. The claim button finishes
// the week or season and shows the rewards that were granted.
class GuildRewardsStateController : public GuildSeasonStateController<Views::GuildRewardsStateUiView>
{
public:
    GuildRewardsStateController(Controllers::Context& context, GuildRewardsStateArgs args);

    Event<> OnRewardsClaimed;
    Logic::GuildRewardsStateModel Model;

    bool IsSeason() const { return args.IsSeason(); }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { PresentRewards(); }

private:
    bool CanFinish() const { return IsSeason() ? Season().CanFinishSeason() : Season().CanFinishWeek(); }
    Data::RewardSource Source() const
    {
        return IsSeason() ? Data::RewardSource::GuildSeasonEnd : Data::RewardSource::GuildWeekEnd;
    }
    void GrantRewards();
    void InitView();
    void PresentFinalStandings();
    void PresentRewards();

    const GuildRewardsStateArgs args;
    Ref<Data::GuildWeekInfoData> currentWeekInfo;
    Ref<Networking::GuildsLeaderboard> leaderboard;
    bool canPresentRewards = false; // The claim button works only once.
};

// Starts the new week or season and announces it.
class GuildSeasonWeekStartStateController : public GuildSeasonStateController<Views::GuildSeasonWeekStartStateUiView>
{
public:
    GuildSeasonWeekStartStateController(Controllers::Context& context, GuildSeasonWeekStartStateArgs args);

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { PresentGuildHubState(); }

private:
    void InitView(const Data::GuildWeekInfoData& week);
    Logic::CountdownTimerModel NewCloseCountdown();

    const GuildSeasonWeekStartStateArgs stateArgs;
};

}
