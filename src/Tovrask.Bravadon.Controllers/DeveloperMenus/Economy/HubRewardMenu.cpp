#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Controllers
{

// Queues reward animations for the home screen and the tournament board. The player does not receive the rewards.
class HubRewardMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        constexpr int Cards = 2;

        DebugRows rows;
        for (const auto* currency : Catalogs().CurrenciesCatalog->entries)
            rows.push_back(RewardButton("Currency: " + currency->id, [currency] { return NewReward(*currency); }));
        for (const auto* champion : Catalogs().ChampionsCatalog->entries)
            rows.push_back(RewardButton("Champion: " + champion->id,
                [champion] {
                    return Logic::GetHubReward({champion->upgradeCurrency, Cards});
                }));
        for (const auto* hero : Catalogs().HeroesCatalog->entries)
            rows.push_back(RewardButton("Hero: " + hero->id,
                [hero] {
                    return Logic::GetHubReward({hero->upgradeCurrency, Cards});
                }));
        for (const auto* artifact : Catalogs().ArtifactsCatalog->entries)
            rows.push_back(RewardButton("Artifact: " + artifact->id, [artifact] { return NewReward(*artifact); }));
        return rows;
    }

private:
    // Each tap creates a new reward, because the home screen may still be showing the previous one.
    template<class CreateReward>
    DebugRow RewardButton(std::string text, CreateReward createReward)
    {
        return EntryButton(
            std::move(text), [this, createReward] { Logic::EnqueueHubReward(Player(), createReward()); });
    }

    static std::shared_ptr<Data::HubReward> NewReward(const Config::CurrencyCatalogEntry& currency)
    {
        const auto reward = std::make_shared<Data::HubCurrencyReward>();
        reward->Amount = 10;
        reward->CurrencyId = currency.id;
        reward->CurrencyType = currency.type;
        return reward;
    }

    static std::shared_ptr<Data::HubReward> NewReward(const Config::ArtifactsCatalogEntry& artifact)
    {
        const auto reward = std::make_shared<Data::HubArtifactReward>();
        reward->Amount = 1;
        reward->ArtifactId = artifact.id;
        return reward;
    }
};

DEVELOPER_MENU(HubRewardMenu)

}
