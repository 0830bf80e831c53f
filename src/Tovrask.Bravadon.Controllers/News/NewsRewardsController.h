#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Logic/News/NewsRewardsModel.h"

#include <deque>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Grants the rewards that the player claims on a news page, one after the other.
class NewsRewardsController : public std::enable_shared_from_this<NewsRewardsController>
{
public:
    NewsRewardsController(Context& context, ScreenStack::ScreenMachine& screenMachine);

    Event<> OnFinishRewardsCollection;

    void ClaimRewards(std::string rewardId);
    void Resume(); // Grants the next waiting reward. Call this each time the page comes to the front.

private:
    void ClaimNext();
    void GrantAndPresent(const std::string& rewardId, const Presents& presents);

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    Logic::NewsRewardsModel model;
    std::deque<std::string> claims;
    bool isPresenting = false;
};

}
