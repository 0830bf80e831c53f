#pragma once

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// A saved or restored game may contain champions, chests or currencies that an update has removed. This function
// removes everything that would show, sell or grant them. The player's collection and balances still contain them,
// because a later update may bring them back.
void RemoveRetiredContent(Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
