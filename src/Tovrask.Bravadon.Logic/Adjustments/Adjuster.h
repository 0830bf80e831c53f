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

// Lets each gift that the backend attaches to its answers through once on this device.
class Adjuster
{
public:
    std::vector<std::string> SupportedValues; // The ids that a gift may name.

    // Empty when there is nothing to grant. One unsupported reward refuses the whole gift, for good. A gift that is
    // accepted comes again until SaveId is called: call it when the player is saved with the goods.
    std::vector<RewardPack> ParseAdjustments(
        const Networking::AdjustmentSchemaResponse* adjustment, bool skipValidation = false) const;

    static bool WasIdParsedBefore(const std::string& id);
    static void SaveId(const std::string& id);
};

}
