#pragma once

#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassCatchUpControllers.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"

namespace Tovrask::Bravadon::Config
{
struct ShopBattlePassOfferConfig;
}

namespace Tovrask::Bravadon::Views
{
class ShopBattlePassOfferUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Sells the premium battle pass, and then opens the screen of the battle pass.
class ShopBattlePassOfferController : public ShopOfferController
{
public:
    ShopBattlePassOfferController(const ShopPlace& place, const Config::ShopBattlePassOfferConfig& config,
        std::shared_ptr<Data::ShopBattlePassOfferData> offer);

    bool IsPaidWithMoney() const override { return true; }
    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;
    void Dispose() override;

private:
    std::string GetExtraPointsText() const;
    void SetUpCatchUpBanner(const Views::ShopBattlePassOfferUiView& view);
    void HandlePurchase();

    const Config::ShopBattlePassOfferConfig& config;
    const std::shared_ptr<Data::ShopBattlePassOfferData> offer;
    std::optional<BattlePassCatchUpBannerController> catchUpBanner;
};

}
