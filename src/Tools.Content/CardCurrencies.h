#pragma once

#include <vector>

namespace Content
{

struct Asset;

// Adds a currency for the cards of every champion and hero. Authors do not write these currencies, because they follow
// from the characters. Each character gets an "upgradeCurrency". In the catalog of currencies, "currencies/*" stands
// for all of them.
void AddCardCurrencies(std::vector<Asset>& assets);

}
