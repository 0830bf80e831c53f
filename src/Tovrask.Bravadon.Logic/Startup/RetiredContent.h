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
// removes everything that would show, sell or grant them. The collection and the balances keep them, in case they
// return.
void RemoveRetiredContent(Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
