#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

// Lists in the device's preferences. They are joined with commas, so an item must hold none, and no double quote.
namespace Tovrask::Bravadon::Logic::UserPrefs
{

std::vector<std::string> GetCollectionAsList(std::string_view key, std::vector<std::string> defaultList = {});
void SetCollection(std::string_view key, std::span<const std::string> items); // Stored when it returns.

}
