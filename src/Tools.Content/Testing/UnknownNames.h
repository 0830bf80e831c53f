#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"

#include <functional>
#include <set>
#include <string>

namespace Base
{
struct InnerValue;
}

namespace Content::Testing
{

// Simulates a server that is newer than the game: replaces one name, or one word of an enumeration, with an unknown
// one. The first run replaces nothing. It only collects the places of the names and words in the server's data. After
// it, run the game once for each of these places.
//
//     UnknownNames all;                                                  // a run
//     for (const std::string& place : all.Places())
//         UnknownNames unknown(place);                                   // another run each
class UnknownNames
{
public:
    static constexpr const char* Name = "FromANewerVersion";

    explicit UnknownNames(std::string place = {})
        : UnknownNames([place](const std::string& other) { return other == place; })
    {
    }
    // Calls `isChosen` with the place of each name or word that arrives. If it returns true, the name or word is
    // replaced.
    explicit UnknownNames(std::function<bool(const std::string& place)> isChosen);
    ~UnknownNames();
    UnknownNames(const UnknownNames&) = delete;

    // The places that were found, such as "CdnItemConfigs.VaultConfig.Milestones[2].Reward.Type". A place counts if its
    // text is an id in some catalog, or if its type is an enumeration.
    const std::set<std::string>& Places() const { return places; }

private:
    void Visit(const Base::InnerValue& inner);

    const std::function<bool(const std::string& place)> isChosen;
    std::set<std::string> places;
};

}
