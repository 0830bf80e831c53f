#include "Tovrask.Bravadon.Logic/Shop/ShopCurrencyAssetProvider.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;

ShopCurrencyAssetProvider::ShopCurrencyAssetProvider(
    const ShopCurrencyConfig& looks, const ApplicationContext& application)
    : ranges(looks.currencyAssetRangeJson)
{
    const auto isKnown = [&](const Ref<ShopCurrencyAssetRangeRow>& row)
    { return std::ranges::count(looks.currencyAssets, row->AssetId, &ShopCurrencyAsset::assetId) > 0; };
    const auto& backend = application.Configurations.InitializationConfig;
    const auto offered = backend && backend->ApplicationConfiguration
                             ? backend->ApplicationConfiguration->ShopCurrencyAssetRanges
                             : nullptr;
    if (!offered.empty() && std::ranges::all_of(offered, isKnown))
        ranges = offered;
}

std::string ShopCurrencyAssetProvider::GetAssetId(const CurrencyCatalogEntry& currency, int amount) const
{
    std::vector<Ref<ShopCurrencyAssetRangeRow>> rows;
    std::ranges::copy_if(ranges, std::back_inserter(rows),
        [&](const auto& row) { return row->CurrencyBackendId == currency.backendId; });
    if (rows.empty())
        throw InvalidOperationException("The shop has no pictures of " + currency.id + ".");

    // Returns 0 if the amount is within the range of the row.
    const auto getDistance = [=](const Ref<ShopCurrencyAssetRangeRow>& row) {
        return std::max<int64_t>({0, int64_t{row->MinimumAmount} - amount, int64_t{amount} - row->MaximumAmount});
    };
    // Gaps and overlaps between the ranges are reported. The nearest range is then used.
    if (std::ranges::count(rows, 0, getDistance) != 1)
        ReportOnce(std::make_exception_ptr(InvalidOperationException(
            Format("The shop needs exactly one picture for {0} of {1}.", amount, currency.id))));
    return (*std::ranges::min_element(rows, {}, getDistance))->AssetId;
}

}
