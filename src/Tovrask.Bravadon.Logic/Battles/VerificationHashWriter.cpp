#include "Tovrask.Bravadon.Logic/Battles/VerificationHashWriter.h"

#include "Base/Time.h"
#include "Host/Files.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Logic
{

void WriteVerificationHashes(const std::vector<int32_t>& verificationHashes)
{
    std::string lines;
    for (size_t i = 0; i < verificationHashes.size(); ++i)
        lines += std::to_string(i) + ": " + std::to_string(verificationHashes[i]) + "\n";

    const std::string name = DateTime::UtcNow().ToText("yyyy-MM-dd-HH-mm-ss") + ".hash";
    Host::Platform::Current().files->Write("Battles/" + name, lines);
}

}
