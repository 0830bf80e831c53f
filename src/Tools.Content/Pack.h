#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Reads the authored content and adds the assets that are made from it.
std::vector<Asset> ReadContent(const std::string& folder, Problems& problems);

struct PackSettings
{
    std::string content;           // the authors' folder
    std::string madeSoundsFolder;  // the folder for the sounds that the build makes from the authors' recipes
    std::string templates;         // the folder of the view classes, where each screen's template lies beside its class
    std::string buildSettingsFile; // the file with the settings that differ between builds
    std::string types;             // the folder where the build describes the classes that templates may use

    bool hasLenientLint = false; // Complaints of qmllint become warnings, because newer versions complain more.

    std::string output;     // the folder beside the programs, from which the game reads
    std::string workFolder; // the folder for files that only the build needs
};

// Checks all content and packs it into bundles. When anything is wrong, the bundles stay as they are.
void PackContent(const PackSettings& settings, Problems& problems);

}
