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
    // An existing reference may be written as any text that is not empty. A missing reference is written as null.
    const JsonFormat format{.pathOfAsset = [](const Record&) { return "any path"; }};
    const std::string json = Details::WriteJson(type, value, format);
    return json == "null" || json == "0" || json == R"("")";
}

bool IsAssetReference(const ValueType& type)
{
    return type.kind == ValueKind::Custom && type.custom == Details::TypeOf<AssetReference>::value.custom;
}

size_t CountIn(const std::string& text, const std::string& part)
{
    size_t count = 0;
    for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + 1))
        ++count;
    return count;
}

// Returns the words of the text that may be names in an authored file.
std::vector<std::string> FindNames(const std::string& text)
{
    static const std::regex pattern(R"([\w/-]+(?:\.[\w/-]+)*)");
    std::string parts = text;
    std::ranges::replace(parts, '.', ' ');
    parts += ' ' + text; // "Rewards.Id" may be one name or two, so both forms are searched.
    std::vector<std::string> names;
    for (std::sregex_iterator name(parts.begin(), parts.end(), pattern), end; name != end; ++name)
        names.push_back(name->str());
    return names;
}

struct FoundNames
{
    size_t count = 0;
    int lineOfRarest = 0; // where the file first contains the name that occurs least often in it
};

// Returns how many of the names are in the file, and the line of the rarest one.
FoundNames FindIn(const Asset& file, const std::vector<std::string>& names)
{
    std::set<std::string> found;
    size_t fewest = SIZE_MAX;
    int lineOfRarest = 0;
    for (const std::string& name : names)
    {
        const std::string quoted = '"' + name + '"';
        const size_t count = CountIn(file.text, quoted);
        if (count == 0)
            continue;

        found.insert(name);
        // A problem names the most exact member last, as in "TierRewards.FreeReward". So if several names are equally
        // rare, the last name counts.
        if (count <= fewest)
        {
            fewest = count;
            lineOfRarest = LineOf(file.text, file.text.find(quoted));
        }
    }
    return {found.size(), lineOfRarest};
}

}

// Returns the file that contains the most names from the text, and the line of the rarest of these names.
std::pair<const Asset*, int> FindPlace(const std::string& text, const std::vector<const Asset*>& files)
{
    const std::vector<std::string> names = FindNames(text);
    std::pair<const Asset*, int> place(files.front(), 0);
    size_t most = 0;
    for (const Asset* file : files)
    {
        const FoundNames found = FindIn(*file, names);
        if (found.count > most)
        {
            place = {file, found.lineOfRarest};
            most = found.count;
        }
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
    CheckRequiredMembers();
    ReadEnglishTexts();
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
        guids.emplace(object.Get(), guid);
}

void Data::CheckRequiredMembers()
{
    for (const auto& [guid, object] : store.All())
        Details::ForEachMember(object->GetRecordTable(),
            [&](const RecordMember& member)
            {
                if (member.use == MemberUse::Required && IsEmpty(*member.type, Details::PlaceOf(member, object.Get())))
                    AddAt(guid, "Expected a value for " + std::string(member.name) + ".");
            });
}

void Data::ReadEnglishTexts()
{
    const auto valuesOf = [this](const char* guid)
    {
        const Record* list = TryGet(guid);
        return list ? As<const Tovrask::Localization::LocalizationAsset>(list)->_values : std::vector<std::string>();
    };
    const std::vector<std::string> keys = valuesOf("texts/keys");
    std::vector<std::string> english = valuesOf("texts/en");
    english.resize(keys.size()); // If the English texts could not be loaded, all of them are empty.
    for (size_t i = 0; i < keys.size(); ++i)
        texts.emplace(keys[i], english[i]);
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

// Returns null if there is no such object.
const Record* Data::TryGet(const std::string& guid) const
{
    const auto object = store.All().find(guid);
    return object == store.All().end() ? nullptr : object->second.Get();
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
        CheckRules(*object, file);
    }
    for (const auto& [guid, file] : files)
    {
        if (file->path.ends_with(".qml"))
            CheckTemplateTexts(*file);
    }
    CheckCatalogEntries();
}

void Data::CheckRules(const Record& object, const Asset& file)
{
    const Complain complain = [this, &file](const std::string& near, const std::string& text)
    { problems.AddNear(file.file, file.text, near, text); };
    for (const Rule& rule : Rules())
    {
        if (object.GetRecordTable().Is(*rule.type))
            rule.check(object, complain);
    }
}

struct Data::ListedEntries
{
    std::set<const Record*> entries;
    std::map<std::string, std::string> catalogs; // the file of each catalog, by the folder of its entries
};

// Returns the entries of all catalogs.
Data::ListedEntries Data::FindListedEntries() const
{
    ListedEntries listed;
    for (const auto& [guid, object] : store.All())
    {
        if (!IsCatalog(*object))
            continue;

        ForEachAuthored(*object,
            [&](const Record& entry)
            {
                listed.entries.insert(&entry);
                listed.catalogs.emplace(FolderOf(guids.at(&entry)), FileOf(guid).file);
            });
    }
    // Some catalogs contain their entries in their own file. So the map now also has the folder "catalogs/", whose
    // files are not entries.
    listed.catalogs.erase("catalogs/");
    return listed;
}

void Data::CheckCatalogEntries()
{
    const ListedEntries listed = FindListedEntries();
    for (const auto& [guid, object] : store.All())
    {
        const auto* entry = dynamic_cast<const Config::CatalogEntry*>(object.Get());
        if (!entry || guid.find('.') != guid.npos)
            continue; // This object is no catalog entry, or it is written inside of another object's file.
        const auto catalog = listed.catalogs.find(FolderOf(guid));
        if (catalog != listed.catalogs.end() && !listed.entries.contains(entry))
            problems.Add(
                FileOf(guid).file, catalog->second + " does not list '" + guid + "', so the game would not find it.");
        if (!entry->id.empty() && !guid.ends_with('/' + entry->id))
            problems.Add(FileOf(guid).file, "The file must have the same name as its \"id\", " + entry->id + ".");
    }
}

void Data::CheckReferences(const Record& object, const Asset& file)
{
    ForEachValue(object,
        [&](const InnerValue& inner)
        {
            if (!IsAssetReference(inner.type))
                return;

            const std::string& guid = static_cast<const AssetReference*>(inner.value)->RuntimeKey();
            if (!guid.empty() && !files.contains(guid))
                problems.AddNear(file.file, file.text, '"' + guid + '"',
                    "Expected the content to have " + guid + ", for " + std::string(inner.member->name) + ".");
        });
}

// Returns whether the key of any text begins with the same group. The group of "guild_rules.arena" is "guild_rules".
bool Data::BeginsLikeTextKey(const std::string& value) const
{
    const size_t dot = value.find('.');
    if (dot == value.npos)
        return false;

    const std::string group = value.substr(0, dot + 1);
    const auto first = texts.lower_bound(group);
    return first != texts.end() && first->first.starts_with(group);
}

void Data::CheckTexts(const Record& object, const Asset& file)
{
    ForEachValue(object,
        [&](const InnerValue& inner)
        {
            if (inner.type.kind == ValueKind::Text)
                CheckText(*static_cast<const std::string*>(inner.value), *inner.member, file);
        });
}

void Data::CheckText(const std::string& value, const RecordMember& member, const Asset& file)
{
    if (value.empty())
        return;

    const std::string name(member.name);
    // A value that begins like the key of a text must be such a key.
    const bool isKey = NamesTexts(name) || (member.use != MemberUse::Path && BeginsLikeTextKey(value));
    if (isKey)
    {
        if (!texts.contains(value))
            problems.AddNear(file.file, file.text, '"' + value + '"',
                "Expected the English texts to have " + value + ", for " + name + ".");
    }
    else if (name.ends_with("SpriteCode"))
    {
        const std::string sprite = "sprites/text/" + value;
        if (!files.contains(sprite))
            problems.AddNear(file.file, file.text, '"' + value + '"',
                "Expected the content to have " + sprite + ", for " + name + ".");
    }
}

// If a screen has a template, the screen must also name it.
void Data::CheckView(const Config::ScreenStateCatalogEntry& screen, const Asset& file)
{
    if (screen.uiView.RuntimeKeyIsValid() || screen.worldView.RuntimeKeyIsValid())
        return;
    for (const auto& [guid, asset] : files)
        if (guid.starts_with("views/") && guid.ends_with('/' + screen.id))
            problems.Add(file.file, "Expected \"uiView\": \"" + guid + "\".");
}

void Data::CheckTemplateTexts(const Asset& file)
{
    // Finds `key: "a"`, `titleKey: "a"` and `keys: ["a", "b"]`.
    static const std::regex keys(R"re((?:\bkey: |[a-z]Key: |\bkeys: \[)(?:"[^"]*", )*"[^"]*")re");
    static const std::regex quoted(R"re("([^"]*)")re");
    for (std::sregex_iterator match(file.text.begin(), file.text.end(), keys), end; match != end; ++match)
    {
        for (std::sregex_iterator quotedKey((*match)[0].first, (*match)[0].second, quoted); quotedKey != end;
             ++quotedKey)
        {
            const std::string key = (*quotedKey)[1];
            const auto text = texts.find(key);
            if (text == texts.end())
                problems.AddNear(
                    file.file, file.text, quotedKey->str(), "Expected the English texts to have " + key + ".");
            else if (text->second.find("{0") != std::string::npos)
                problems.AddNear(file.file, file.text, quotedKey->str(),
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

// Reports a problem of this object at the line that contains the names from the text.
void Data::BlameObject(const Record& object, const std::string& text)
{
    const std::string& guid = guids.at(&object);
    const Asset& ownFile = FileOf(guid);
    std::vector possibleFiles{&ownFile};
    // The startup object is also blamed for problems of the default tables, which have files of their own.
    if (&object == &Startup())
    {
        for (const CdnItemConfigs* tables : Startup().defaultConfigs)
            possibleFiles.push_back(&FileOf(guids.at(tables)));
    }
    const auto [file, line] = FindPlace(text, possibleFiles);
    const std::string& name = file == &ownFile ? guid : file->guid;
    problems.Add(file->file, line, name + ": " + text);
}

void Data::CheckGame()
{
    const Blame blame = [this](const Record& object, const std::string& text) { BlameObject(object, text); };
    // Each group of checks needs data without the mistakes that the groups before it find.
    if (problems.IsEmpty())
        CheckBattles();
    if (problems.IsEmpty())
        CheckTablesAndNames(blame);
    if (problems.IsEmpty())
        CheckCatalogsAndServer(blame);
    if (problems.IsEmpty())
        CheckOffersAndPromises(blame);
}

void Data::CheckTablesAndNames(const Blame& blame)
{
    const Config::Catalogs& catalogs = *Startup().catalogIndex;
    const auto& serverTables = store.Load<CdnItemConfigs>("server/Tables");
    // The game joins its default tables into one object without a file. So the startup object is blamed for them.
    CheckTables(*Startup().GetDefaultConfigs(), /*source=*/Startup(), catalogs, blame);
    CheckTables(serverTables, /*source=*/serverTables, catalogs, blame);
    for (const auto& [guid, object] : store.All())
        CheckNames(*object, catalogs, blame);
}

void Data::CheckCatalogsAndServer(const Blame& blame)
{
    const Config::Catalogs& catalogs = *Startup().catalogIndex;
    const FindObject find = [this](const std::string& guid) { return TryGet(guid); };
    CheckGameRules(Startup(), blame);
    CheckShopPictures(store.Load<Config::ShopCurrencyConfig>("settings/ShopCurrency"), blame);
    CheckTextNumbers(catalogs, texts, find, blame);
    CheckArtifactLooks(*catalogs.ArtifactsCatalog, find, blame);
    CheckStore(store.Load<Tovrask::Store::StoreProducts>("store/Products"), catalogs, blame);
    CheckFirstAnswer(store.Load<BackendInitializationConfig>("server/Configuration"), catalogs, blame);
    const auto& news = store.Load<Config::NewsSite>("server/News");
    CheckCoupons(store.Load<Config::CouponCodes>("server/Coupons"), catalogs, blame);
    CheckNewsGifts(news, *Startup().GetDefaultConfigs(), blame);
    CheckNewsTags(news, catalogs, blame);
}

void Data::CheckOffersAndPromises(const Blame& blame)
{
    const auto& serverTables = store.Load<CdnItemConfigs>("server/Tables");
    CheckOffers(serverTables, store.Load<Config::NewsSite>("server/News"), blame);
    CheckPromises(Startup(), serverTables, store.Load<BackendInitializationConfig>("server/Configuration"),
        store.Load<Tovrask::Store::StoreProducts>("store/Products"), blame);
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
