#pragma once

#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Draws all champions, heroes, minions and bosses from the parts in content/figures, in the colours of their origin.
// The parts of a character are in the folder with its name. A champion without a drawing of its own gets the parts of
// its class and its origin. Missing parts are taken from the folder Shared.
//
// Each character gets a picture of every part that moves ("sprites/characters/LavaKnightHead"), rims that show for
// which side it fights ("...HeadRim"), the whole figure ("...Full") and a portrait ("sprites/portraits/LavaKnight"). If
// the character's data names no icons, these pictures are its icons.
void DrawFigures(std::vector<Asset>& assets, Problems& problems);

}
