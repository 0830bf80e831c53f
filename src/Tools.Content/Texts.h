#pragma once

#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Authors write a file for each language and feature, texts/en/Startup.json: {"startup.title": "Welcome"}. The game
// wants the keys in one list and each language's texts in another, in the same order. English has every key; what
// another language lacks is shown in English.
std::vector<Asset> PackTexts(const std::vector<Asset>& files, Problems& problems);

}
