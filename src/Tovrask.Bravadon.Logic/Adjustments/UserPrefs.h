#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

// Lists in the device's preferences. The items are joined with commas, so they must not contain commas or double
// quotes.
namespace Tovrask::Bravadon::Logic::UserPrefs
{

std::vector<std::string> GetCollectionAsList(std::string_view key, std::vector<std::string> defaultList = {});
void SetCollection(std::string_view key, std::span<const std::string> items); // When this returns, the list is stored.

}
