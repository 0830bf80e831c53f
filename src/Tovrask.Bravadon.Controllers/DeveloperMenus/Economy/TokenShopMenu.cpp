#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/FeaturedItem.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"

namespace Tovrask::Bravadon::Controllers
{

using BackendConfigs::BackendRewardType;
using BackendConfigs::TokenShopBackendConfig;
namespace MenuContent = Logic::MenuContent;

namespace
{

void SetFeaturedItem(const Logic::ApplicationContext& application, const std::string& id)
{
    const auto shop = GetTokenShop(application);
    const bool isChampion = application.Catalogs.ChampionsCatalog->GetEntry(id);
    if (!isChampion && !application.Catalogs.HeroesCatalog->GetEntry(id))
        throw ArgumentException("Featured item config has an invalid id! " + id);
    Require(shop->FeaturedItem && !shop->FeaturedItem->Rewards.empty(), "The token shop has no featured item.");

    BackendConfigs::SpecialOfferRewardConfig& reward = *shop->FeaturedItem->Rewards.front();
    reward.Id = id;
    reward.Type = isChampion ? BackendRewardType::Champion : BackendRewardType::Hero;
}

}

Ref<TokenShopBackendConfig> GetTokenShop(const Logic::ApplicationContext& application)
{
    const auto& config = application.Configurations.InitializationConfig;
    if (!config || !config->ConfigTk || !config->ConfigTk->TokenShopBackendConfig)
        throw InvalidOperationException("The backend has no token shop.");
    return config->ConfigTk->TokenShopBackendConfig;
}

void ShowNextFeaturedItem(const Logic::ApplicationContext& application)
{
    static size_t current = 0; // The first item counts as shown, so the first call shows the second item.

    current = (current + 1) % std::size(MenuContent::FeaturedItems);
    SetFeaturedItem(application, MenuContent::FeaturedItems[current]);
}

// Changes what the token shop offers, and until when.
class TokenShopMenu : public StateDeveloperMenu<HomeStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Button("NextCycle", [this] { StartNextCycle(); }),
            Button("NextFeaturedItem", [this] { ShowNextFeaturedItem(Application()); }),
            Button("SetHeroFeaturedItem", [this] { SetFeaturedItem(Application(), MenuContent::FeaturedHero); }),
            Button("OneMinuteLeft", [this] { SetTimeLeft(TimeSpan::FromMinutes(1)); }),
            Button("OneDayLeft", [this] { SetTimeLeft(TimeSpan::FromDays(1)); }),
            Button("TwoDaysLeft", [this] { SetTimeLeft(TimeSpan::FromDays(2)); }),
        };
    }

private:
    void StartNextCycle() const
    {
        const auto shop = GetTokenShop(Application());
        const bool wasFirst = shop->TokenCreativeId == MenuContent::TokenCreatives[0];
        shop->TokenCreativeId = MenuContent::TokenCreatives[wasFirst ? 1 : 0];
        // A changed id starts a new cycle, and the player's old tokens become coins.
        shop->Id = Format("{0}", Random::Range(0.0f, 1000.0f));
    }

    void SetTimeLeft(TimeSpan left) const { GetTokenShop(Application())->EndDate = DateTime::UtcNow() + left; }
};

DEVELOPER_MENU(TokenShopMenu)

}
