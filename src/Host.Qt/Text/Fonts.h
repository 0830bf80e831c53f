#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Host
{

// Sets the font of all texts that do not name another one. `file` is the content of a font file. Letters that are
// missing there come from the first fallback family that has them. Families that are missing on the device are skipped.
void SetTextFont(const std::string& file, const std::vector<std::string_view>& fallbackFamilies);

}
