#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Networking
{
struct AdjustmentSchemaResponse;
}

namespace Tovrask::Bravadon::Logic
{

// A part of a gift.
struct RewardPack
{
    std::string Type;
    std::string Id;
    int Amount = 0;
    bool IsConsumable = false;
};

// The backend attaches gifts to its answers. This class accepts each gift only once on this device.
class Adjuster
{
public:
    std::vector<std::string> SupportedValues; // the ids of the rewards that a gift may contain

    // Returns the rewards to grant, or an empty list if there are none. If one reward is not supported, the whole gift
    // is refused forever. An accepted gift is returned again until SaveId is called. Call SaveId after the player has
    // been saved with the rewards.
    std::vector<RewardPack> ParseAdjustments(
        const Networking::AdjustmentSchemaResponse* adjustment, bool skipValidation = false) const;

    static bool WasIdParsedBefore(const std::string& id);
    static void SaveId(const std::string& id);
};

}
