#pragma once

#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Draws everybody who fights, from the parts in content/figures: a champion has the shape of its class, and the face,
// colours and ornaments of its origin. Whoever has a folder with its own name is made of what lies there.
//
// Each gets a picture for every part that moves ("sprites/characters/LavaKnightHead"), one of the whole figure
// ("...Full") and a portrait ("sprites/portraits/LavaKnight"). Where its data names no other, these are its icons.
void DrawFigures(std::vector<Asset>& assets, Problems& problems);

}
