#include "Tools.Content/CardCurrencies.h"

#include "Tools.Content/Asset.h"

#include <QtCore/QJsonDocument>
#include <QtCore/QJsonObject>

namespace Content
{

namespace
{

const QString CardSprite = "rewards-icn-duplicates_UI_TEX";
constexpr std::string_view AllCards = "\"currencies/*\""; // stands for the cards of all characters in the catalog

struct CharacterKind
{
    std::string_view folder;
    QString currencyClass;
    QString currencyType;
    QString characterMember; // the member of the currency that refers to the character
};

const CharacterKind characterKinds[] = {
    {"champions/", "ChampionCurrencyCatalogEntry", "Champion", "championCatalogEntry"},
    {"heroes/", "HeroCurrencyCatalogEntry", "Hero", "heroCatalogEntry"},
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
    const QString id = content["id"].toString() + "Currency";
    // If the character's rarity is missing, QJsonObject leaves out this member. A later check reports the mistake.
    const QJsonObject currency{
        {"$type", kind.currencyClass},
        {"type", kind.currencyType},
        {kind.characterMember, QString::fromStdString(character.guid)},
        {"id", id},
        {"backendId", content["backendId"].toString()}, // The character and its cards have the same backend id.
        {"textSpriteCode", CardSprite},
        {"rarity", content["rarity"]},
    };
    const std::string guid = "currencies/" + id.toStdString();
    return {.guid = guid,
        .path = guid + ".json",
        .file = character.file,
        .text = QJsonDocument(currency).toJson(QJsonDocument::Compact).toStdString()};
}

// Replaces the placeholder that the author has written into the catalog. Without the placeholder, the catalog contains
// only the currencies that the author has listed.
void AddToCatalog(const std::vector<Asset>& currencies, std::vector<Asset>& assets)
{
    const auto catalog = std::ranges::find(assets, "catalogs/Currencies", &Asset::guid);
    const size_t place = catalog == assets.end() ? std::string::npos : catalog->text.find(AllCards);
    if (place == std::string::npos)
        return;

    std::string list;
    for (const Asset& currency : currencies)
        list += (list.empty() ? "" : ", ") + Quoted(currency.guid);
    catalog->text.replace(place, AllCards.size(), list);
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
