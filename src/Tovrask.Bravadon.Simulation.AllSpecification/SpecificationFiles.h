#pragma once

#include "Base/Json.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

#include <filesystem>
#include <unordered_map>

namespace Tovrask::Bravadon::Simulation
{

// Reads specifications that are written by hand, one file for each table. Other specifications refer to the entry
// "warden" in champions.json as "champions.warden". Its attack is "champions.warden.AttackSpecification".
class SpecificationFiles
{
public:
    // Throws when something is missing, of a wrong kind, or would break a battle.
    explicit SpecificationFiles(const std::filesystem::path& folder);
    SpecificationFiles(const SpecificationFiles&) = delete;
    SpecificationFiles& operator=(const SpecificationFiles&) = delete;

    const AllSpecifications& Specifications() const { return specifications; }

private:
    template<class Table>
    void Read(const std::filesystem::path& folder, const char* name, Table& table);
    void Link(); // Sets the pointers between the specifications.
    void RefuseMistakes() const;

    AllSpecifications specifications;
    AssetLinks links; // Owns the specifications.
    std::unordered_map<std::string, const Record*> assets;
};

}
