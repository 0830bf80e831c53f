#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Host
{

// The font of texts that name no other. `file` is the content of a font file. Letters that it lacks come from the first
// of these families that has them; those that the device lacks are skipped.
void SetTextFont(const std::string& file, const std::vector<std::string_view>& fallbackFamilies);

}
