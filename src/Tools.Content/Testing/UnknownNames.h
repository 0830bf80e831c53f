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

// As if the server were newer: makes one name, or one word of an enumeration, unknown to the game, wherever the server
// says it. Begin without a place, run the game, and try each of the places that came by.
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
    explicit UnknownNames(std::function<bool(const std::string& place)> isChosen); // It is asked whenever one comes by.
    ~UnknownNames();
    UnknownNames(const UnknownNames&) = delete;

    // "CdnItemConfigs.VaultConfig.Milestones[2].Reward.Type". Found by what stands there: whatever some catalog has as
    // an id, and each enumeration's word.
    const std::set<std::string>& Places() const { return places; }

private:
    void Visit(const Base::InnerValue& inner);

    const std::function<bool(const std::string& place)> isChosen;
    std::set<std::string> places;
};

}
