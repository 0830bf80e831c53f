#include "Tovrask.Bravadon.Logic/Rewards/GridRewardPresentGenerator.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;

namespace
{

std::shared_ptr<GridRewardPresent> MakeChestPresent(const std::string& id, const ChestsCatalog& chests)
{
    const auto present = std::make_shared<GridRewardChestPresent>();
    present->Chest = chests.GetByBackendId(id);
    if (!present->Chest)
        present->Chest = chests.GetEntry(id); // A pack may contain either id.
    if (!present->Chest)
        throw NotSupportedException(
            "Generation of chest grid reward from backend reward pack with value: " + id + " is not supported.");
    return present;
}

std::shared_ptr<GridRewardPresent> MakeCurrencyPresent(
    const std::string& id, int amount, const CurrenciesCatalog& currencies)
{
    const CurrencyCatalogEntry* currency = currencies.TryGetByBackendId(id);
    if (!currency)
        currency = currencies.GetEntry(id);
    if (!currency)
        throw NotSupportedException(
            "Generation of currency grid reward from backend reward pack with value: " + id + " is not supported.");
    if (currency->type == CurrencyType::Progress)
        throw NotSupportedException(
            Format("Generation of currency of type: {0} is not supported.", NameOfValue(currency->type)));

    // Cards need no view config, because they are shown with the picture of their character.
    if (currency->type == CurrencyType::Basic && !currency->viewConfig.RuntimeKeyIsValid())
        throw NotSupportedException(
            "Generation of currency (" + currency->id + ") with invalid view config reference is not supported.");

    const auto present = std::make_shared<GridRewardCurrencyPresent>();
    present->Rewards.Add(New<CurrencyData>(currency, amount));
    return present;
}

}

std::shared_ptr<GridRewardPresent> GenerateGridRewardPresent(
    const Plinthor::BackendRewardPack& pack, const Catalogs& catalogs)
{
    if (pack.Type == "SPECIAL")
        return MakeChestPresent(pack.Value, *catalogs.ChestsCatalog);
    if (pack.Type == "CURRENCY")
        return MakeCurrencyPresent(pack.Value, pack.Amount, *catalogs.CurrenciesCatalog);
    throw NotSupportedException(
        "Generation of grid reward from backend reward pack of type: " + pack.Type + " is not supported.");
}

}
