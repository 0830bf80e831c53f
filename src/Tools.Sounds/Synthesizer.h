#pragma once

#include "Tools.Sounds/Loudness.h"

namespace Sounds
{

struct SoundRecipe;

// Plays all layers, as loud as the recipe says. Throws FormatException when it cannot be played, or not that loud.
Stereo PlayRecipe(const SoundRecipe& recipe);

}
