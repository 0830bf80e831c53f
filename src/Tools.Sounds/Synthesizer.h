#pragma once

#include "Tools.Sounds/Loudness.h"

namespace Sounds
{

struct SoundRecipe;

// Plays all layers, as loud as the recipe says. Throws FormatException if the recipe cannot be played, or not with this
// loudness.
Stereo PlayRecipe(const SoundRecipe& recipe);

}
