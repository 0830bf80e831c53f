#include "Tovrask.Bravadon.Controllers/News/NewsRewardsController.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

NewsRewardsController::NewsRewardsController(Context& context, ScreenStack::ScreenMachine& screenMachine)
    : context(context), screenMachine(screenMachine), model(context.User, context.Application)
{
}

void NewsRewardsController::ClaimRewards(std::string rewardId)
{
    claims.push_back(std::move(rewardId));
    ClaimNext();
}

void NewsRewardsController::Resume()
{
    isPresenting = false;
    ClaimNext();
}

void NewsRewardsController::ClaimNext()
{
    while (!isPresenting && !claims.empty())
    {
        const std::string rewardId = std::move(claims.front());
        claims.pop_front();
        const Presents presents = model.GetGridRewards(rewardId);
        if (!presents.empty()) // Otherwise, the reward is unknown, or the player already has the reward.
            GrantAndPresent(rewardId, presents);
    }
}

void NewsRewardsController::GrantAndPresent(const std::string& rewardId, const Presents& presents)
{
    Logic::GrantWhatIsOwed(presents, *context.User.CurrentPlayer(), context.Application);
    // The reward must be marked as collected now, because the next screen may fail to open.
    model.CollectReward(rewardId);
    context.Application.Banker.OnPresentsGranted.Raise(presents, {.Source = Data::RewardSource::News});
    RewardSequence::Start(context, screenMachine, presents, {.source = Data::RewardSource::News},
        [&machine = screenMachine, weak = weak_from_this()]
        {
            Need(machine.CurrentState()).PopState(); // closes the last reward screen
            if (const auto self = weak.lock())
                self->OnFinishRewardsCollection.Raise();
        });
    isPresenting = true; // until the news page is in front again and calls Resume
}

}
