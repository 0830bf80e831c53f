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
class IStateBase;
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

std::vector<Data::StageRewardViewData> GetRewardViewDataList(
    Context& context, AssetBundles::IAssetLoaderFactory& assets, const Config::BattleStageConfig& stage);

// ClaimRewards grants the rewards of a won stage. PresentRewards shows them above the result screen, one kind after the
// other.
class StageRewardsClaimer
{
public:
    StageRewardsClaimer(Context& context, ScreenStack::ScreenMachine& screenMachine, const QQuickItem& rewardsPanel,
        std::function<void()> onComplete);

    void ClaimRewards(const Config::BattleStageConfig& stage);
    void PresentRewards();
    // The result screen's settings for the currency bar.
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() const { return currencyBar; }

private:
    void PresentNewRecruit();
    void ExplainNewRecruit(ScreenStack::IStateBase& popup);
    void PresentCurrencies();
    void ShowInCurrencyBar(const List<Ref<Data::CurrencyData>>& currencies);

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    const QQuickItem& rewardsPanel; // Currencies fly from this panel into the bar.
    const std::function<void()> onComplete;
    Logic::ClaimedStageRewards rewards;                      // the rewards that are not shown yet
    std::optional<Data::CurrencyStatusSettings> currencyBar; // empty until currencies fly into the bar
    Timers::TimerFactory timerFactory;
    ScreenStack::LockHandle touchLock;
    Subscriptions newRecruitSubscriptions;
};

}
