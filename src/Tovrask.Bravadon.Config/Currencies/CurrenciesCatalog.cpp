#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

namespace Tovrask::Bravadon::Config
{

ENUM(CurrencyType,
    VALUE(Basic),
    VALUE(Champion),
    VALUE(Hero),
    VALUE(Progress))

RECORD(ChampionCurrencyCatalogEntry, CurrencyCatalogEntry,
    FIELD(championCatalogEntry))

RECORD(HeroCurrencyCatalogEntry, CurrencyCatalogEntry,
    FIELD(heroCatalogEntry))

STRUCT(TokenCurrencyCreative, FIELD(id), FIELD(tokenViewConfig), FIELD(collectUiView), FIELD(sprite))

RECORD(TokenCurrencyCatalogEntry, CurrencyCatalogEntry,
    FIELD(tokenCreatives))

RECORD(CurrenciesCatalog, Record,
    FIELD(entries),
    FIELD(prestigePointsEntry),
    FIELD(tokensEntry),
    FIELD(softCurrency),
    FIELD(premiumCurrency),
    FIELD(battlePointsCurrency),
    FIELD(dailyChestCurrency))

RECORD(CurrencyConfig, Record,
    FIELD(startingBalance))

RECORD(LinkedCurrencyConfig, Record,
    FIELD(linkedCurrencies))

using CurrencyEntries =
    Classes<CurrencyCatalogEntry, ChampionCurrencyCatalogEntry, HeroCurrencyCatalogEntry, TokenCurrencyCatalogEntry>;
RECORD_FAMILY(CurrencyCatalogEntry, CatalogEntry, CurrencyEntries,
    FIELD(backendId),
    FIELD(type),
    FIELD(viewConfig),
    FIELD(collectUiView),
    FIELD(rarity),
    FIELD(textSpriteCode),
    FIELD(startingBalance))

std::string CurrencyCatalogEntry::GetFormattedCreativeName(std::string_view) const { return FormattedSpriteText(); }

const TokenCurrencyCreative& TokenCurrencyCatalogEntry::GetCreative(std::string_view creativeId) const
{
    for (const TokenCurrencyCreative& creative : tokenCreatives)
        if (creative.id == creativeId)
            return creative;
    throw InvalidOperationException("Currency " + id + " has no creative " + std::string(creativeId) + ".");
}

std::string TokenCurrencyCatalogEntry::GetFormattedCreativeName(std::string_view creativeId) const
{
    const std::string& path = GetCreative(creativeId).sprite.RuntimeKey();
    const std::string spriteName = path.substr(path.rfind('/') + 1);
    return "<sprite name=" + spriteName + ">";
}

const CurrencyCatalogEntry& CurrenciesCatalog::GetByBackendId(std::string_view backendId) const
{
    const CurrencyCatalogEntry* currency = TryGetByBackendId(backendId);
    if (!currency)
        throw ArgumentNullException("backendId", "Cannot find currency with backend id " + std::string(backendId));

    return *currency;
}

const CurrencyCatalogEntry* CurrenciesCatalog::TryGetByBackendId(std::string_view backendId) const
{
    return Lookup::FirstOrNull(entries, [&](const auto& entry) { return entry.backendId == backendId; });
}

}
