#pragma once

#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackStateModel.h"
#include "Tovrask.Bravadon.Views/RewardTrack/RewardTrackStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class RewardTrackStateController : public StateController<Views::RewardTrackStateUiView>, public ITabNavigation
{
public:
    RewardTrackStateController(RewardTrackStateArgs args, Controllers::Context& context);

    const Logic::RewardTrackStateModel& Model() const { return model.value(); }
    TabFamily GetNavigationType() const override { return TabFamily::Quests; }
    bool ShouldShowTabsNavigationBar() const override { return !WillShowRewardAnimation(); }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
    bool WillShowRewardAnimation() const { return args.RewardAmount.has_value(); }
    void GrantAndShowRewards();
    void ShowNewDay();
    void ShowRewards();
    void ListenToAnimations();
    void PlayIntroAnimation();
    void PresentRewards();

    const RewardTrackStateArgs args;
    std::optional<Logic::RewardTrackStateModel> model;
};

}
