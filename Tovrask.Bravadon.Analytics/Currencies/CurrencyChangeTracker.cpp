#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// The first character whose cards these are; null for none.
template<class Catalog>
const auto* FindCharacter(const Catalog& catalog, const Config::CurrencyCatalogEntry* cards)
{
    const auto found =
        std::ranges::find(catalog.entries, cards, [](const auto* entry) { return entry->upgradeCurrency; });
    return found == catalog.entries.end() ? nullptr : *found;
}

// Tells of the rewards that the banker pays out, cards as their champion or hero.
class CurrencyChangeTracker : public AnalyticsTracker
{
public:
    explicit CurrencyChangeTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Observe(Context().Application.Banker.OnCurrencyChange, &CurrencyChangeTracker::HandleCurrencyChange);
    }

private:
    void HandleCurrencyChange(const Logic::CurrencyChange& change)
    {
        if (!change.Source)
            return;

        const Config::Catalogs& catalogs = Context().Application.Catalogs;
        const std::string& currencyId = change.Currency.Id();
        RewardGcData reward{
            .Source = *change.Source,
            .Type = Data::RewardType::Currency,
            .Id = currencyId,
            .Amount = change.Currency.Amount,
            .Balance = Logic::GetCurrencyBalance(*Context().User.CurrentPlayer(), currencyId),
        };
        if (const auto* champion = FindCharacter(*catalogs.ChampionsCatalog, change.Currency.Entry))
        {
            reward.Type = Data::RewardType::Champion;
            reward.Id = champion->id;
        }
        else if (const auto* hero = FindCharacter(*catalogs.HeroesCatalog, change.Currency.Entry))
        {
            reward.Type = Data::RewardType::Hero;
            reward.Id = hero->id;
        }
        AddRewardGcEvent(Context(), reward);
    }
};

}

std::unique_ptr<AnalyticsTracker> NewCurrencyChangeTracker(AnalyticsContext& analytics)
{
    return std::make_unique<CurrencyChangeTracker>(analytics);
}

}
