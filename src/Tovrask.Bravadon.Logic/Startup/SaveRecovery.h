#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

enum class SaveState
{
    None, // There is no saved player.
    Sound,
    Incomplete,     // A tournament or event is broken. Loading leaves it out.
    OfNewerVersion, // The save is left unchanged, readable or not.
    Lost,           // The damaged files have been set aside.
};

// Uses the copy of the save if the save contains no readable player, or if only the copy is complete. Must be called
// before anything is stored, because that overwrites the copy.
SaveState RecoverSavedPlayer(std::string_view appVersion, const Config::Catalogs& catalogs);

}
