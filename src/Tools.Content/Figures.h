#pragma once

#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Draws everybody who fights, from the parts in content/figures: those in the folder with its name, or else in Shared,
// in the colours of its origin. A champion that nobody has drawn yet gets the plain figure of its class.
//
// Each gets a picture for every part that moves ("sprites/characters/LavaKnightHead"), the rims that tell its side
// ("...HeadRim"), the whole figure ("...Full") and a portrait ("sprites/portraits/LavaKnight").
// Where its data names no other, these are its icons.
void DrawFigures(std::vector<Asset>& assets, Problems& problems);

}
