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

// The cards that the player still lacks for the character's highest level. Negative when they have more.
int GetMissingDuplicates(const Data::PlayerUserData& player, const ApplicationContext& application,
    const Config::ICharacterCatalogEntry& character);

// Whether more cards of the character are of any use.
bool NeedsCards(const Data::PlayerUserData& player, const ApplicationContext& application,
    const Config::ICharacterCatalogEntry& character);

}
