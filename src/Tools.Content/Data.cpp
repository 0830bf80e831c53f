#include "Tools.Content/Data.h"

#include "Base/RecordValues.h"
#include "Base/RecordWalk.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/GameRules.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/Promises.h"
#include "Tools.Content/Rules.h"
#include "Tools.Content/TextNumbers.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Config/Shop/CouponCodes.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/AuthorRules.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Localization/LocalizationAsset.h"
#include "Tovrask.Store/StoreProducts.h"

#include <regex>
#include <set>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::AssetBundles;
using namespace Tovrask::Bravadon::BackendConfigs;
namespace Config = Tovrask::Bravadon::Config;

// Returns whether the values of a member are keys of texts, as for "nameKey" and "localizationKeys".
bool NamesTexts(std::string_view member)
{
    return member.ends_with("Key") || member.ends_with("Keys") || member.ends_with("key");
}

// Returns whether the value of a REQUIRED member is null, 0 or an empty text, as if its author had left it out.
bool IsEmpty(const ValueType& type, const void* value)
{
    constexpr std::string_view empty[] = {"null", "0", R"("")"};
    // A reference may be written as any text, because only a missing one is empty.
    const JsonFormat format{.pathOfAsset = [](const Record&) { return "there"; }};
    return std::ranges::count(empty, Details::WriteJson(type, value, format)) > 0;
}

size_t CountIn(const std::string& text, const std::string& part)
{
    size_t count = 0;
    for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + 1))
        ++count;
    return count;
}

std::map<const Record*, std::string> GuidsOf(const AssetStore& store)
{
    std::map<const Record*, std::string> guids;
    for (const auto& [guid, object] : store.All())
        guids.emplace(object.Get(), guid);
    return guids;
}

}

std::pair<const Asset*, int> FindPlace(const std::string& text, const std::vector<const Asset*>& files)
{
    static const std::regex names(R"([\w/-]+(?:\.[\w/-]+)*)");
    std::string steps = text;
    std::ranges::replace(steps, '.', ' ');
    steps += ' ' + text; // "Rewards.Id" may be one name or two, so both forms are searched.
    std::pair<const Asset*, int> place(files.front(), 0);
    size_t most = 0;
    for (const Asset* file : files)
    {
        std::set<std::string> known;
        size_t fewest = SIZE_MAX;
        int line = 0;
        for (std::sregex_iterator name(steps.begin(), steps.end(), names), end; name != end; ++name)
        {
            const std::string quoted = '"' + name->str() + '"';
            const size_t count = CountIn(file->text, quoted);
            if (count == 0)
                continue;

            known.insert(quoted);
            if (count <= fewest)
            {
                fewest = count;
                line = LineOf(file->text, file->text.find(quoted));
            }
        }
        if (known.size() > most)
            place = {file, line};
        most = std::max(most, known.size());
    }
    return place;
}

Data::Data(const std::vector<Asset>& assets, Problems& problems)
    : problems(problems),
      store(Config::AssetKinds(),
          [this](const std::string& guid)
          {
              const auto file = files.find(guid);
              return file == files.end() ? std::nullopt : std::optional(file->second->text);
          })
{
    for (const Asset& asset : assets)
        files.emplace(asset.guid, &asset);
    LoadAll();
    const auto valuesOf = [this](const char* guid)
    {
        const auto list = store.All().find(guid);
        return list == store.All().end()
                   ? std::vector<std::string>()
                   : As<const Tovrask::Localization::LocalizationAsset>(list->second.Get())->_values;
    };
    const std::vector<std::string> keys = valuesOf("texts/keys");
    std::vector<std::string> english = valuesOf("texts/en");
    english.resize(keys.size());
    for (size_t i = 0; i < keys.size(); ++i)
        texts.emplace(keys[i], english[i]);
}

void Data::LoadAll()
{
    for (const auto& [guid, file] : files)
    {
        if (!file->path.ends_with(".json"))
            continue;
        try
        {
            store.Load(guid);
        }
        catch (const AssetException& error)
        {
            problems.Add(FileOf(error.Guid()).file, error.Line(), error.Reason());
        }
    }
    for (const auto& [guid, object] : store.All())
        Details::ForEachMember(object->GetRecordTable(),
            [&](const RecordMember& member)
            {
                if (member.use == MemberUse::Required && IsEmpty(*member.type, Details::PlaceOf(member, object.Get())))
                    AddAt(guid, "Expected a value for " + std::string(member.name) + ".");
            });
}

// An object may be written inside of another one, such as "champions/LavaKnight.specificationConfig". Its file is then
// that of the outer object.
const Asset& Data::FileOf(const std::string& guid) const { return *files.at(guid.substr(0, guid.find('.'))); }

// Reports a problem of the object with this guid. The reported line is the one with the rarest name: the name in the
// guid that occurs least often in the file.
void Data::AddAt(const std::string& guid, const std::string& text)
{
    const auto [file, line] = FindPlace(guid, {&FileOf(guid)});
    problems.Add(file->file, line, text);
}

void Data::CheckObjects()
{
    for (const auto& [guid, object] : store.All())
    {
        const Asset& file = FileOf(guid);
        CheckReferences(*object, file);
        CheckTexts(*object, file);
        if (const auto* screen = dynamic_cast<const Config::ScreenStateCatalogEntry*>(object.Get()))
            CheckView(*screen, file);
        if (object->GetRecordTable().Is(Config::NewsSite::recordTable))
            CheckNews(file);
        for (const Rule& rule : Rules())
        {
            if (object->GetRecordTable().Is(*rule.type))
                rule.check(*object, [&](const std::string& near, const std::string& text)
                    { problems.AddNear(file.file, file.text, near, text); });
        }
    }
    for (const auto& [guid, file] : files)
    {
        if (file->path.ends_with(".qml"))
            CheckTemplateTexts(*file);
    }
    CheckCatalogEntries();
}

void Data::CheckCatalogEntries()
{
    const auto folderOf = [](const std::string& guid) { return guid.substr(0, guid.rfind('/')); };
    const std::map<const Record*, std::string> guids = GuidsOf(store);
    std::set<const Record*> named;
    std::map<std::string, std::string> catalogs; // the file of each catalog, by the folder of its entries
    for (const auto& [guid, object] : store.All())
    {
        if (!object->GetRecordTable().name.ends_with("Catalog"))
            continue;
        ForEachAuthored(*object,
            [&](const Record& entry)
            {
                named.insert(&entry);
                catalogs.emplace(folderOf(guids.at(&entry)), FileOf(guid).file);
            });
    }
    // Some catalogs contain their entries in their own file. So the map now also has the folder "catalogs", whose files
    // are not entries.
    catalogs.erase("catalogs");
    for (const auto& [guid, object] : store.All())
    {
        const auto* entry = dynamic_cast<const Config::CatalogEntry*>(object.Get());
        if (!entry || guid.find('.') != guid.npos)
            continue; // This object is no catalog entry, or it is written inside of another object's file.
        const auto catalog = catalogs.find(folderOf(guid));
        if (catalog != catalogs.end() && !named.contains(entry))
            problems.Add(FileOf(guid).file, 0,
                catalog->second + " does not list '" + guid + "', so the game would not find it.");
        if (!entry->id.empty() && !guid.ends_with('/' + entry->id))
            problems.Add(FileOf(guid).file, 0, "The file must have the same name as its \"id\", " + entry->id + ".");
    }
}

void Data::CheckReferences(const Record& object, const Asset& file)
{
    ForEachValue(object,
        [&](const InnerValue& inner)
        {
            if (inner.type.kind != ValueKind::Custom ||
                inner.type.custom != Details::TypeOf<AssetReference>::value.custom)
                return;
            const std::string& guid = static_cast<const AssetReference*>(inner.value)->RuntimeKey();
            if (!guid.empty() && !files.contains(guid))
                problems.AddNear(file.file, file.text, '"' + guid + '"',
                    "Expected the content to have " + guid + ", for " + std::string(inner.member->name) + ".");
        });
}

// Returns whether any text has a key in the same group as `key`. The group of "guild_rules.arena" is "guild_rules".
bool Data::BeginsAsText(const std::string& key) const
{
    const size_t dot = key.find('.');
    if (dot == key.npos)
        return false;

    const std::string group = key.substr(0, dot + 1);
    const auto first = texts.lower_bound(group);
    return first != texts.end() && first->first.starts_with(group);
}

void Data::CheckTexts(const Record& object, const Asset& file)
{
    ForEachValue(object,
        [&](const InnerValue& inner)
        {
            if (inner.type.kind != ValueKind::Text)
                return;
            const std::string& key = *static_cast<const std::string*>(inner.value);
            const std::string_view member = inner.member->name;
            const auto expect = [&](bool isThere, const std::string& what)
            {
                if (!key.empty() && !isThere)
                    problems.AddNear(file.file, file.text, '"' + key + '"',
                        "Expected " + what + key + ", for " + std::string(member) + ".");
            };
            if (NamesTexts(member) || (inner.member->use != MemberUse::Path && BeginsAsText(key)))
                expect(texts.contains(key), "the English texts to have ");
            else if (member.ends_with("SpriteCode"))
                expect(files.contains("sprites/text/" + key), "the content to have sprites/text/");
        });
}

// If a screen has a template, the screen must also name it.
void Data::CheckView(const Config::ScreenStateCatalogEntry& screen, const Asset& file)
{
    if (screen.uiView.RuntimeKeyIsValid() || screen.worldView.RuntimeKeyIsValid())
        return;
    for (const auto& [guid, asset] : files)
        if (guid.starts_with("views/") && guid.ends_with('/' + screen.id))
            problems.Add(file.file, 0, "Expected \"uiView\": \"" + guid + "\".");
}

void Data::CheckTemplateTexts(const Asset& file)
{
    // Finds `key: "a"`, `titleKey: "a"` and `keys: ["a", "b"]`.
    static const std::regex keys(R"re((?:\bkey: |[a-z]Key: |\bkeys: \[)(?:"[^"]*", )*"[^"]*")re");
    static const std::regex quoted(R"re("([^"]*)")re");
    for (std::sregex_iterator match(file.text.begin(), file.text.end(), keys), end; match != end; ++match)
    {
        for (std::sregex_iterator one((*match)[0].first, (*match)[0].second, quoted); one != end; ++one)
        {
            const std::string key = (*one)[1];
            const auto text = texts.find(key);
            if (text == texts.end())
                problems.AddNear(file.file, file.text, one->str(), "Expected the English texts to have " + key + ".");
            else if (text->second.find("{0") != std::string::npos)
                problems.AddNear(file.file, file.text, one->str(),
                    "Only code can show " + key + ", because a template cannot fill its {0}.");
        }
    }
}

// The paragraphs of news are HTML. They refer to texts as {key}, and to pictures as "/news/sprites/...".
void Data::CheckNews(const Asset& file)
{
    static const std::regex names(R"re(\{([\w.]+)\}|/news/(sprites/[\w/]+))re");
    for (std::sregex_iterator match(file.text.begin(), file.text.end(), names), end; match != end; ++match)
    {
        const std::string text = (*match)[1];
        const std::string picture = (*match)[2];
        if (!text.empty() && !texts.contains(text))
            problems.AddNear(file.file, file.text, match->str(), "Expected the English texts to have " + text + ".");
        if (!picture.empty() && !files.contains(picture))
            problems.AddNear(file.file, file.text, match->str(), "Expected the content to have " + picture + ".");
    }
}

const Config::StartupStateConfig& Data::Startup() { return store.Load<Config::StartupStateConfig>("startup"); }

void Data::CheckGame()
{
    if (!problems.IsEmpty())
        return;

    CheckBattles();
    if (!problems.IsEmpty())
        return; // The next checks need champions and heroes without mistakes.

    const Config::Catalogs& catalogs = *Startup().catalogIndex;
    const std::map<const Record*, std::string> guids = GuidsOf(store);
    const Blame blame = [&](const Record& object, const std::string& text)
    {
        const std::string& guid = guids.at(&object);
        std::vector written{&FileOf(guid)};
        if (&object == &Startup())
            for (const CdnItemConfigs* tables : Startup().defaultConfigs)
                written.push_back(&FileOf(guids.at(tables)));
        const auto [file, line] = FindPlace(text, written);
        problems.Add(file->file, line, (file == written.front() ? guid : file->guid) + ": " + text);
    };
    const auto& serverTables = store.Load<CdnItemConfigs>("server/Tables");
    CheckTables(*Startup().GetDefaultConfigs(), Startup(), catalogs, blame);
    CheckTables(serverTables, serverTables, catalogs, blame);
    for (const auto& [guid, object] : store.All())
        CheckNames(*object, catalogs, blame);
    if (!problems.IsEmpty())
        return; // The next checks look up the entries that the tables name.

    CheckGameRules(Startup(), blame);
    CheckShopPictures(store.Load<Config::ShopCurrencyConfig>("settings/ShopCurrency"), blame);
    const auto find = [this](const std::string& guid) -> const Record*
    {
        const auto object = store.All().find(guid);
        return object == store.All().end() ? nullptr : object->second.Get();
    };
    CheckTextNumbers(catalogs, texts, find, blame);
    CheckArtifactLooks(*catalogs.ArtifactsCatalog, find, blame);
    const auto& products = store.Load<Tovrask::Store::StoreProducts>("store/Products");
    CheckStore(products, catalogs, blame);
    const auto& firstAnswer = store.Load<BackendInitializationConfig>("server/Configuration");
    CheckFirstAnswer(firstAnswer, catalogs, blame);
    const auto& news = store.Load<Config::NewsSite>("server/News");
    CheckGifts(
        store.Load<Config::CouponCodes>("server/Coupons"), news, catalogs, *Startup().GetDefaultConfigs(), blame);
    CheckNewsTags(news, catalogs, blame);
    if (!problems.IsEmpty())
        return; // The next checks need everything above to be right.

    CheckOffers(serverTables, news, blame);
    CheckPromises(Startup(), serverTables, firstAnswer, products, blame);
}

// Reports data that would break a battle.
void Data::CheckBattles()
{
    const Config::Catalogs& catalogs = Need(Startup().catalogIndex);
    auto specifications = Config::GetAllSpecifications(catalogs, Need(Startup().battleSpecificationConfig));
    // Bosses are in a catalog of their own, which GetAllSpecifications does not read.
    for (const Config::ChampionCatalogEntry* boss : Need(catalogs.OverrideChampionsCatalog).entries)
        specifications.AllChampions.Add(boss->id, &boss->Specification());

    for (const std::string& mistake : FindAuthorMistakes(specifications))
        AddAt(mistake.substr(0, mistake.find(':')), mistake); // Each mistake begins with the name of its asset.
}

}
