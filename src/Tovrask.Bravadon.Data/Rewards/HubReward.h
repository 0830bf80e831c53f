#pragma once

#include "Host/Scene/Geometry.h"

namespace Tovrask::Bravadon::Config
{
enum class CurrencyType;
}

namespace Tovrask::Bravadon::Data
{

// A reward that will fly into the next hub that opens, for example into the home screen.
struct HubReward
{
    int Amount = 0;
    std::optional<Host::Vector2> StartPosition; // where the flight starts, on the screen that granted the reward

    virtual ~HubReward() = default;
    virtual std::string GetGroupId() const = 0; // If several rewards have the same group id, only the first is queued.
};

struct HubCurrencyReward : HubReward
{
    Config::CurrencyType CurrencyType{};
    std::string CurrencyId;

    std::string GetGroupId() const override;
};

// Cards of a character.
struct HubCharacterReward : HubCurrencyReward
{
    std::string CharacterId;

    std::string GetGroupId() const override;
};

struct HubArtifactReward : HubReward
{
    std::string ArtifactId;

    std::string GetGroupId() const override;
};

}
