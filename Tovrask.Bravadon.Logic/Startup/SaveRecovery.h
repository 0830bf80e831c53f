#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Logic
{
enum class SaveState
{
    None, // Nobody has played here.
    Sound,
    OfNewerVersion, // It is left as it is, readable or not.
    Lost,           // The damaged files have been set aside.
};

// Goes on with the copy where the save holds no player that can be read. Comes before anything is stored, because that
// overwrites the copy.
SaveState RecoverSavedPlayer(std::string_view appVersion);
}
