#include "Tovrask.Bravadon.Controllers/Shop/ShopChestStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Shop/ChestOfferControllers.h"

namespace Tovrask::Bravadon::Controllers
{

ShopChestStateController::ShopChestStateController(ShopStateArgs args, Controllers::Context& context)
    : ShopStateController(context, "ShopChestState", std::move(args)), Model(context.User, context.Application)
{
}

Task<> ShopChestStateController::LoadAsync()
{
    co_await ShopStateController::LoadAsync();
    // In the catalog, all chests have the same offerPrefab.
    const auto& chestOffer = *Context().Application.Catalogs.ChestsCatalog->dailyChest->shopOfferConfig;
    std::vector<ViewOrder> cells{
        {.View = GetStateAsset<Config::ShopChestStateConfig>().battleChestOfferConfig->offerPrefab},
        {.View = chestOffer.offerPrefab, .Count = static_cast<int>(Model.GenerateChestSection().size())},
    };
    co_await MakeViewsAheadAsync(&AssetFactory(), std::move(cells));
}

void ShopChestStateController::OnCreate()
{
    ShopStateController::OnCreate();
    CreateOffers();
    PlayHubMusic();
}

void ShopChestStateController::CreateOffers()
{
    const auto& config = GetStateAsset<Config::ShopChestStateConfig>();
    const auto chests = Model.GenerateChestSection();
    Scroller().Add<ShopBattleChestController>(*config.battleChestOfferConfig);
    for (const auto& chest : chests)
    {
        const Data::RewardAnalyticsData analytics{
            .Source = Data::RewardSource::Shop,
            .CustomData = Data::ShopRewardAnalyticsCustomData{chest->BonusPackId},
        };
        Scroller().Add<ChestShopOfferController>(chest, analytics);
    }
    if (chests.empty())
        Scroller().AddText(*config.chestsNotAvailableTextConfig);

    Scroller().ReloadData();
}

State NewShopChestState(Context& context, ShopStateArgs args)
{
    return std::make_shared<ShopChestStateController>(std::move(args), context);
}

}
