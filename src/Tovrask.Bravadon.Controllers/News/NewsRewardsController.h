#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/News/NewsRewardsModel.h"

#include <deque>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Grants the rewards that a page's buttons claim, one after the other.
class NewsRewardsController : public std::enable_shared_from_this<NewsRewardsController>
{
public:
    NewsRewardsController(Context& context, ScreenStack::ScreenMachine& screenMachine);

    Event<> OnFinishRewardsCollection;

    void ClaimRewards(std::string rewardId);
    void Resume(); // Call it when the page is in front again, no matter how the reward screens were closed.

private:
    void ClaimNext();

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    Logic::NewsRewardsModel model;
    std::deque<std::string> claims;
    bool isPresenting = false;
};

}
