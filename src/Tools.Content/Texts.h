#pragma once

#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Authors write a file for each language and feature, such as texts/en/Startup.json: {"startup.title": "Welcome"}. The
// game needs the keys in one list, and each language's texts in another list in the same order. English has every key.
// If another language lacks a text, it is shown in English.
std::vector<Asset> PackTexts(const std::vector<Asset>& files, Problems& problems);

}
