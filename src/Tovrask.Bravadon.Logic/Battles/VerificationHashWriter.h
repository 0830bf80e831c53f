#pragma once

#include <cstdint>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Writes the hashes of a battle's frames, one a line, into a new file of the folder "Battles".
void WriteVerificationHashes(const std::vector<int32_t>& verificationHashes);

}
