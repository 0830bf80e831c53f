#pragma once

#include <set>
#include <string>
#include <vector>

namespace Content
{

class Problems;

// A reference from one asset to another one.
struct Link
{
    std::string path; // "sprites/scenery/Tree.svg", or "views/Figures/" for everything in a folder
    int line = 0;
};

// One file of the game's content.
struct Asset
{
    std::string guid; // "sprites/scenery/Tree": the name by which data refers to it
    std::string path; // its path in the bundle: the guid with the file's extension
    std::string file; // its path in the repository, where the author finds it
    std::string text;
    std::vector<Link> links;
};

// Reads the files with this ending from a folder. In the bundles, their paths begin with `prefix`.
std::vector<Asset> ReadFolder(const std::string& folder, const std::string& prefix, const std::string& ending = {});

// Removes the assets of a folder from the list, and returns them. The folder is written as "texts/".
std::vector<Asset> TakeFolder(std::vector<Asset>& assets, std::string_view folder);

// Returns the path up to its last slash, such as "sprites/scenery/". The result is empty if there is no slash.
std::string FolderOf(const std::string& path);

// Returns all names in quotation marks that begin with `start`, such as "views/".
std::set<std::string> QuotedNames(const std::string& text, const std::string& start);

// Checks that every asset has a guid of its own, and that every link leads to an asset.
void CheckNamesAndLinks(const std::vector<Asset>& assets, Problems& problems);

// The bundle that an asset is packed into. The game expects the names of screens' bundles to begin with "screens".
std::string BundleOf(const Asset& asset);

}
