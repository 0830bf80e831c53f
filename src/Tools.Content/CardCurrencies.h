#pragma once

#include <vector>

namespace Content
{

struct Asset;

// Every champion and hero has cards. They follow from the character, so nobody writes them down: it gets an
// "upgradeCurrency", and "currencies/*" in the catalog of currencies stands for all of them.
void AddCardCurrencies(std::vector<Asset>& assets);

}
