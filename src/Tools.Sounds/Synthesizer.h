#pragma once

#include "Tools.Sounds/Loudness.h"

namespace Sounds
{

struct SoundRecipe;

// Returns the sound of all layers, with the loudness of the recipe. Throws FormatException if the recipe is wrong or
// too loud.
Stereo PlayRecipe(const SoundRecipe& recipe);

}
