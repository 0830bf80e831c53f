#pragma once

namespace Tovrask::Bravadon::BackendConfigs
{
struct MysteryItemBonusPackBackendConfig;
}

namespace Tovrask::Bravadon::Config
{
enum class CurrencyType;
struct ICharacterCatalogEntry;
struct ShopMysteryItemPopupStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Draws the character whose cards a mystery item gives. `FeaturedItemRollChance` is the probability of a featured
// character. Otherwise, any character of the item's kind (hero or champion) can be drawn. Characters that need cards
// are preferred. Returns null if there is no character to give.
const Config::ICharacterCatalogEntry* RollForCharacter(const BackendConfigs::MysteryItemBonusPackBackendConfig& pack,
    const Config::ShopMysteryItemPopupStateConfig& config, const Data::PlayerUserData& player,
    const ApplicationContext& application);

// Returns whether the item can give cards that the player needs. `kind` is the kind of its characters: champions or
// heroes.
bool IsMysteryItemOfUse(const BackendConfigs::MysteryItemBonusPackBackendConfig& pack, Config::CurrencyType kind,
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
