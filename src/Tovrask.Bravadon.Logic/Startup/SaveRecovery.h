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
    None, // Nobody has played here.
    Sound,
    Incomplete,     // A tournament or event in it is broken. Loading leaves it out.
    OfNewerVersion, // It is left as it is, readable or not.
    Lost,           // The damaged files have been set aside.
};

// Goes on with the copy where the save holds no player that can be read, or only the copy is complete. Comes before
// anything is stored, because that overwrites the copy.
SaveState RecoverSavedPlayer(std::string_view appVersion, const Config::Catalogs& catalogs);

}
