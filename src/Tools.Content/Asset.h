#pragma once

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

// Checks that every asset has a guid of its own, and that every link leads to an asset.
void CheckLinks(const std::vector<Asset>& assets, Problems& problems);

// The bundle that an asset is packed into. The game expects the names of screens' bundles to begin with "screens".
std::string BundleOf(const Asset& asset);

}
