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
        std::vector<std::string> keys;
        std::ranges::transform(CreateRewards(), std::back_inserter(keys), &Reward::first);
        return EntryButtons(keys,
            [this](const std::string& key)
            {
                // The home screen may still be showing an earlier reward, so the player gets a new object.
                const std::vector<Reward> rewards = CreateRewards();
                Logic::EnqueueHubReward(Player(), std::ranges::find(rewards, key, &Reward::first)->second);
            });
    }

private:
    using Reward = std::pair<std::string, std::shared_ptr<Data::HubReward>>;

    std::vector<Reward> CreateRewards() const
    {
        constexpr int CurrencyAmount = 10;
        constexpr int Cards = 2;

        std::vector<Reward> rewards;
        for (const auto* currency : Catalogs().CurrenciesCatalog->entries)
        {
            const auto reward = std::make_shared<Data::HubCurrencyReward>();
            reward->Amount = CurrencyAmount;
            reward->CurrencyId = currency->id;
            reward->CurrencyType = currency->type;
            rewards.emplace_back("Currency: " + currency->id, reward);
        }
        for (const auto* champion : Catalogs().ChampionsCatalog->entries)
            rewards.emplace_back("Champion: " + champion->id, Logic::GetHubReward({champion->upgradeCurrency, Cards}));
        for (const auto* hero : Catalogs().HeroesCatalog->entries)
            rewards.emplace_back("Hero: " + hero->id, Logic::GetHubReward({hero->upgradeCurrency, Cards}));
        for (const auto* artifact : Catalogs().ArtifactsCatalog->entries)
        {
            const auto reward = std::make_shared<Data::HubArtifactReward>();
            reward->Amount = 1;
            reward->ArtifactId = artifact->id;
            rewards.emplace_back("Artifact: " + artifact->id, reward);
        }
        return rewards;
    }
};

DEVELOPER_MENU(HubRewardMenu)

}
