#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Navigation/NavigationData.h"
#include "Tovrask.Bravadon.Data/Rewards/StageRewardViewData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/StageRewards.h"
#include "Tovrask.ScreenStack/Locker.h"
#include "Tovrask.Timers/TimerFactory.h"

class QQuickItem;

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

std::vector<Data::StageRewardViewData> GetRewardViewDataList(
    Context& context, AssetBundles::IAssetLoaderFactory& assets, const Config::BattleStageConfig& stage);

// Grants what a won stage gives, and later shows it over the screen of the result, one kind after the other.
class StageRewardsClaimer
{
public:
    StageRewardsClaimer(Context& context, ScreenStack::ScreenMachine& screenMachine, const QQuickItem& rewardsPanel,
        std::function<void()> onComplete);

    void ClaimRewards(const Config::BattleStageConfig& stage);
    void PresentRewards();
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() const { return currencyBar; } // for the screen

private:
    void PresentNewRecruit();
    void PresentCurrencies();

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    const QQuickItem& rewardsPanel; // Currencies fly from there.
    const std::function<void()> onComplete;
    Logic::ClaimedStageRewards rewards;                      // that are not shown yet
    std::optional<Data::CurrencyStatusSettings> currencyBar; // None until currencies fly into it.
    Timers::TimerFactory timerFactory;
    ScreenStack::LockHandle touchLock;
    Subscriptions newRecruit;
};

}
