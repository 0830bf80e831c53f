#include "Tovrask.MaliGpuInfo/MaliGpuInfo.h"

#include "Host/SystemFiles.h"

#include <cstdlib>

namespace Tovrask::MaliGpuInfo
{

int32_t GetCoresNumber(const std::string& root)
{
    // The file contains, for example, "Mali-G76 10 cores r0p1 0x72120010".
    const std::string info = Host::ReadSystemFile(root + "/sys/class/misc/mali0/device/gpuinfo");
    const size_t cores = info.find(" cores");
    return cores == std::string::npos || cores == 0 ? 0 : std::atoi(info.c_str() + info.rfind(' ', cores - 1) + 1);
}

}
