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
    Incomplete,     // A tournament or event is broken. It ends when the player is loaded.
    OfNewerVersion, // The save is left unchanged, even if it cannot be read.
    Lost,           // The damaged files have been set aside.
};

// Uses the copy of the save if the save is unreadable, incomplete or damaged and the copy is better. A save of a newer
// version is always kept. Must be called before anything is stored, because that overwrites the copy.
SaveState RecoverSavedPlayer(std::string_view appVersion, const Config::Catalogs& catalogs);

}
