#include "Tools.Content/CardCurrencies.h"

#include "Tools.Content/Asset.h"

#include <QtCore/QJsonDocument>

namespace Content
{

namespace
{

const std::string CardSprite = "rewards-icn-duplicates_UI_TEX";
constexpr std::string_view Everyone = "\"currencies/*\"";

struct CharacterKind
{
    std::string_view folder;
    const char* startOfCurrency; // the JSON of the character's currency, up to the character's guid
};

constexpr CharacterKind characterKinds[] = {
    {"champions/", R"({"$type": "ChampionCurrencyCatalogEntry", "type": "Champion", "championCatalogEntry": )"},
    {"heroes/", R"({"$type": "HeroCurrencyCatalogEntry", "type": "Hero", "heroCatalogEntry": )"},
};

std::string Quoted(const std::string& text) { return '"' + text + '"'; }

// Inserts a member on the first line, so that the other lines keep their numbers.
void InsertMember(Asset& asset, const std::string& member)
{
    if (const size_t start = asset.text.find('{'); start != std::string::npos)
        asset.text.insert(start + 1, member + ",");
}

Asset CurrencyOf(const Asset& character, const CharacterKind& kind, const QJsonDocument& content)
{
    const std::string id = content["id"].toString().toStdString() + "Currency";
    const std::string backendId =
        content["backendId"].toString().toStdString(); // The character and its cards have the same backend id.
    std::string text = kind.startOfCurrency + Quoted(character.guid) + ", \"id\": " + Quoted(id) +
                       ", \"backendId\": " + Quoted(backendId) + ", \"textSpriteCode\": " + Quoted(CardSprite);
    if (const std::string rarity = content["rarity"].toString().toStdString(); !rarity.empty())
        text += ", \"rarity\": " + Quoted(rarity);
    const std::string guid = "currencies/" + id;
    return {.guid = guid, .path = guid + ".json", .file = character.file, .text = text + "}"};
}

void AddToCatalog(const std::vector<Asset>& currencies, std::vector<Asset>& assets)
{
    const auto catalog = std::ranges::find(assets, "catalogs/Currencies", &Asset::guid);
    const size_t place = catalog == assets.end() ? std::string::npos : catalog->text.find(Everyone);
    if (place == std::string::npos)
        return;

    std::string list;
    for (const Asset& currency : currencies)
        list += (list.empty() ? "" : ", ") + Quoted(currency.guid);
    catalog->text.replace(place, Everyone.size(), list);
}

}

void AddCardCurrencies(std::vector<Asset>& assets)
{
    std::vector<Asset> currencies;
    for (const CharacterKind& kind : characterKinds)
    {
        for (Asset& asset : assets)
        {
            if (!asset.path.starts_with(kind.folder))
                continue;
            const QJsonDocument content = QJsonDocument::fromJson(QByteArray::fromStdString(asset.text));
            if (!content["id"].isString())
                continue; // A later check reports this mistake.
            currencies.push_back(CurrencyOf(asset, kind, content));
            InsertMember(asset, "\"upgradeCurrency\": " + Quoted(currencies.back().guid));
        }
    }

    AddToCatalog(currencies, assets);
    std::move(currencies.begin(), currencies.end(), std::back_inserter(assets));
}

}
