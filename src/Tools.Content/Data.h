#pragma once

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

// Of which file and line a text speaks: the one that has most of the names in it, and the rarest of these.
std::pair<const Asset*, int> FindPlace(const std::string& text, const std::vector<const Asset*>& files);

// The authored objects, read as the game does.
class Data
{
public:
    Data(const std::vector<Asset>& assets, Problems& problems);

    void CheckObjects(); // each by the rules of its class
    void CheckGame();    // whether they make up a game together; only after everything else was right

    const Tovrask::Bravadon::Config::StartupStateConfig& Startup(); // the root
    const Base::Record& Object(const std::string& guid) { return store.Load(guid); }

private:
    void LoadAll();
    void CheckReferences(const Base::Record& object, const Asset& file);
    bool BeginsAsText(const std::string& key) const;
    void CheckTexts(const Base::Record& object, const Asset& file);
    void CheckTemplateTexts(const Asset& file);
    void CheckNews(const Asset& file);
    void CheckView(const Tovrask::Bravadon::Config::ScreenStateCatalogEntry& screen, const Asset& file);
    void CheckIsNamed(); // A file that its catalog lacks would never be found.
    void CheckBattles();

    const Asset& FileOf(const std::string& guid) const;
    void AddAt(const std::string& guid, const std::string& text); // What is wrong with this object.

    std::map<std::string, const Asset*> files; // by guid
    std::map<std::string, std::string> texts;  // in English, by key
    Problems& problems;
    Tovrask::AssetBundles::AssetStore store;
};

}
