#pragma once

#include <cstdint>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Writes the hashes of a battle's frames into a new file of the folder "Battles", with one hash per line.
void WriteVerificationHashes(const std::vector<int32_t>& verificationHashes);

}
