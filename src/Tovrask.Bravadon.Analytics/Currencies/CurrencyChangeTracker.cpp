#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Reports rewards when they are granted, even if the player never sees them.
class CurrencyChangeTracker : public AnalyticsTracker
{
public:
    explicit CurrencyChangeTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Logic::Banker& banker = Context().Application.Banker;
        Observe(banker.OnCurrencyChange,
            [this](const Logic::CurrencyChange& change)
            {
                if (change.Source) // The banker sets the source only for changes that need this event.
                    AddCurrencyGcEvent(Context(), change.Currency, {.Source = *change.Source});
            });
        Observe(banker.OnPresentsGranted, &CurrencyChangeTracker::HandlePresents);
    }

private:
    void HandlePresents(
        const std::vector<std::shared_ptr<Data::GridRewardPresent>>& presents, const Data::RewardAnalyticsData& origin)
    {
        for (const auto& present : presents)
            AddPresentEvents(Context(), *present, origin);
    }
};

}

std::unique_ptr<AnalyticsTracker> NewCurrencyChangeTracker(AnalyticsContext& analytics)
{
    return std::make_unique<CurrencyChangeTracker>(analytics);
}

}
