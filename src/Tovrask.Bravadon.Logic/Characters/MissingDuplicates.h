#pragma once

namespace Tovrask::Bravadon::Config
{
struct ICharacterCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Returns how many cards the player still needs for the character's highest level. Negative if the player has more.
int GetMissingDuplicates(const Data::PlayerUserData& player, const ApplicationContext& application,
    const Config::ICharacterCatalogEntry& character);

// Returns whether the player can still use more cards of the character.
bool NeedsCards(const Data::PlayerUserData& player, const ApplicationContext& application,
    const Config::ICharacterCatalogEntry& character);

}
