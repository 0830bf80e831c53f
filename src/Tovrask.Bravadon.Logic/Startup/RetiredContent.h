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

// A saved or restored game may name champions, chests or currencies that an update has removed. Takes out whatever
// would show, sell or grant them. Collection and balances keep theirs, in case they return.
void RemoveRetiredContent(Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
