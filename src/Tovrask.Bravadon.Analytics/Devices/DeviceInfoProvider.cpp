#include "Tovrask.Bravadon.Analytics/Devices/DeviceInfoProvider.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.CpuInfo/CpuInfo.h"
#include "Tovrask.Plinthor/PerformanceTracker/MemoryUtils.h"

namespace Tovrask::Bravadon::Analytics
{

Ref<Schema::DeviceInfo> GetDeviceInfo()
{
    constexpr int Mega = 1'000'000; // The event contains megahertz and megabytes.
    const Host::IDevice& device = *Host::Platform::Current().device;
    const Host::Hardware hardware = device.GetHardware();
    const Host::Graphics graphics = device.GetGraphics();
    const CpuInfo::CpuInfo processors = CpuInfo::ReadCpuInfo();
    uint64_t frequency = 0;
    for (const CpuInfo::Processor& processor : processors.Processors)
        frequency = std::max<uint64_t>(frequency, processor.Frequency);

    const auto info = New<Schema::DeviceInfo>();
    info->DeviceModel = hardware.model;
    info->OperatingSystem = hardware.operatingSystem;
    info->ProcessorType = processors.PackageName;
    info->ProcessorCount = static_cast<int>(processors.Processors.size());
    info->ProcessorFrequency = static_cast<int>(frequency / Mega);
    info->SystemMemorySize = static_cast<int>(Plinthor::PerformanceTracker::MemoryUtils::GetSystemMemory() / Mega);
    info->GraphicsDeviceName = graphics.device;
    info->GraphicsDeviceVersion = graphics.version;
    info->GraphicsMemorySize = graphics.memoryMegabytes;
    info->GraphicsMultiThreaded = graphics.isMultiThreaded;
    info->GraphicsShaderLevel = graphics.shaderLevel;
    info->MaximumTextureSize = graphics.largestTexture;
    info->SupportsInstancing = graphics.hasInstancing;
    info->GraphicsDeviceType = graphics.type;
    return info;
}

}
