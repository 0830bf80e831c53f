#include "Tovrask.MaliGpuInfo/MaliGpuInfo.h"

#include "Host/SystemFiles.h"

#include <cstdlib>

namespace Tovrask::MaliGpuInfo
{

int32_t GetCoresNumber(const std::string& root)
{
    // The file contains, for example, "Mali-G76 10 cores r0p1 0x72120010".
    const std::string info = Host::ReadSystemFile(root + "/sys/class/misc/mali0/device/gpuinfo");
    const size_t end = info.find(" cores");
    if (end == std::string::npos || end == 0)
        return 0;

    const size_t start = info.rfind(' ', end - 1) + 1; // 0 if there is no earlier space
    return std::atoi(info.c_str() + start);
}

}
