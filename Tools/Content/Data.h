#pragma once

#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Reads the authored objects as the game does and then looks at them by the rules.
void CheckData(const std::vector<Asset>& assets, Problems& problems);

}
