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

// Draws the character whose cards a mystery item gives. With the probability `FeaturedItemRollChance`, this is one of
// the featured characters. Otherwise it is any character of the same kind, hero or champion, that the player may get.
// Characters who need cards come first. Returns null if there is nobody. Does not give the cards.
const Config::ICharacterCatalogEntry* RollForCharacter(const BackendConfigs::MysteryItemBonusPackBackendConfig& pack,
    const Config::ShopMysteryItemPopupStateConfig& config, const Data::PlayerUserData& player,
    const ApplicationContext& application);

// Returns whether the item can give cards that the player needs. `kind` is the kind of its characters: champions or
// heroes.
bool IsMysteryItemOfUse(const BackendConfigs::MysteryItemBonusPackBackendConfig& pack, Config::CurrencyType kind,
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
