#pragma once

#include "Tools.Content/GameRules.h"
#include "Tovrask.AssetBundles/AssetStore.h"

#include <map>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Config
{
struct ScreenStateCatalogEntry;
struct StartupStateConfig;
}

namespace Content
{

struct Asset;
class Problems;

// Finds the file and the line that a text is about.
std::pair<const Asset*, int> FindPlace(const std::string& text, const std::vector<const Asset*>& files);

// The authored objects. They are read in the same way as by the game.
class Data
{
public:
    Data(const std::vector<Asset>& assets, Problems& problems);

    void CheckObjects(); // checks each object by the rules of its class
    void CheckGame();    // checks that the objects fit together, if no problem was found before

    const Tovrask::Bravadon::Config::StartupStateConfig& Startup(); // the content of startup.json, with all catalogs
    const Base::Record& Object(const std::string& guid) { return store.Load(guid); }

private:
    struct ListedEntries;

    void LoadAll();
    void CheckRequiredMembers();
    void ReadEnglishTexts();
    void CheckReferences(const Base::Record& object, const Asset& file);
    bool BeginsLikeTextKey(const std::string& value) const;
    void CheckTexts(const Base::Record& object, const Asset& file);
    void CheckText(const std::string& value, const Base::RecordMember& member, const Asset& file);
    void CheckRules(const Base::Record& object, const Asset& file);
    void CheckTemplateTexts(const Asset& file);
    void CheckNews(const Asset& file);
    void CheckView(const Tovrask::Bravadon::Config::ScreenStateCatalogEntry& screen, const Asset& file);
    ListedEntries FindListedEntries() const;
    void CheckCatalogEntries(); // Each entry must be listed in its catalog, and its file must be named after its id.
    void CheckBattles();
    void CheckTablesAndNames(const Blame& blame);
    void CheckCatalogsAndServer(const Blame& blame);
    void CheckOffersAndPromises(const Blame& blame);

    const Asset& FileOf(const std::string& guid) const;
    const Base::Record* TryGet(const std::string& guid) const;
    void AddAt(const std::string& guid, const std::string& text); // reports a problem of this object
    void BlameObject(const Base::Record& object, const std::string& text);

    std::map<std::string, const Asset*> files; // by guid
    std::map<std::string, std::string> texts;  // in English, by key
    Problems& problems;
    Tovrask::AssetBundles::AssetStore store;
    std::map<const Base::Record*, std::string> guids; // of all objects in the store
};

}
