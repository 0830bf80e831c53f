#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardAnalyticsData.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"

namespace Tovrask::Bravadon::Config
{
struct ShopBattleChestOfferConfig;
}

namespace Tovrask::Bravadon::Views
{
class ShopBattleChestUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// A chest for gems or for tokens.
class ChestShopOfferController : public ShopOfferController
{
public:
    ChestShopOfferController(const ShopPlace& place, std::shared_ptr<const Data::ShopChestsOfferData> offer,
        Data::RewardAnalyticsData analytics, std::function<bool()> canBeHad = {}); // null if always available

    Event<const std::vector<Data::GridReward>&> OnRewardsObtained;

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    void PushShopPopupState();

    const std::shared_ptr<const Data::ShopChestsOfferData> offer;
    const Data::RewardAnalyticsData analytics;
    const std::function<bool()> canBeHad;
};

// The daily chest. Battles fill it, and the player opens it here. Then a cooldown begins.
class ShopBattleChestController : public ShopOfferController
{
public:
    ShopBattleChestController(const ShopPlace& place, const Config::ShopBattleChestOfferConfig& config);

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    ShopBattleChestController(const ShopPlace& place, const Config::ShopBattleChestOfferConfig& config,
        std::shared_ptr<Data::ShopBattleChestData> chest);

    void ResetEndedCooldown();
    void UpdateViewData(Views::ShopBattleChestUiView& view);
    void OpenChest(Views::ShopBattleChestUiView& view);
    void ShowTooltip(Views::ShopBattleChestUiView& view) const;

    const Config::ShopBattleChestOfferConfig& config;
    const std::shared_ptr<Data::ShopBattleChestData> chest;
};

}
