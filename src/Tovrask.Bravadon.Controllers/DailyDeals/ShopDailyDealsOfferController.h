#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"

namespace Tovrask::Bravadon::Config
{
struct ShopCurrencyConfig;
struct ShopDailyDealsOfferConfig;
}

namespace Tovrask::Bravadon::Views
{
class ShopDailyDealsCellUiView;
class ShopDailyDealUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows the deals of the day in one cell. Each deal can be bought once. The events contain the deal in a ShopOfferData.
class ShopDailyDealsOfferController : public ShopOfferController
{
public:
    using Deals = List<Ref<Data::DailyDealData>>;

    ShopDailyDealsOfferController(const ShopPlace& place, const Config::ShopDailyDealsOfferConfig& config,
        const Config::ShopCurrencyConfig& currencyConfig, Deals deals);

    static std::vector<ViewOrder> GetViews(
        const Config::ShopDailyDealsOfferConfig& config, const Deals& deals); // the views to create in advance

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    void CreateMissingCards();
    void ShowDeals() const;
    void Show(const Data::DailyDealData& deal, Views::ShopDailyDealUiView& card) const;
    void Buy(const Ref<Data::DailyDealData>& deal, Views::ShopDailyDealUiView& card);
    void OpenChestPopup(const Ref<Data::DailyDealData>& deal, std::function<void()> onBought);
    void OpenCurrencyPopup(
        const Ref<Data::DailyDealData>& deal, Views::ShopDailyDealUiView& card, std::function<void()> onBought);

    const Config::ShopDailyDealsOfferConfig& config;
    const Config::ShopCurrencyConfig& currencyConfig;
    const Deals deals; // the player's own records, not copies
    Views::ShopDailyDealsCellUiView* section = nullptr;
    std::vector<Views::ShopDailyDealUiView*> cards; // one for each deal
};

}
