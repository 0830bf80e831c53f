#include "Host/Platform.h"

#include "Host/Files.h"
#include "Host/Http.h"
#include "Host/IDevice.h"

namespace Host
{

namespace
{

Platform* current = nullptr;

}

Platform::Platform(std::unique_ptr<IFiles> files, std::unique_ptr<IHttp> http, std::unique_ptr<IDevice> device)
    : files(std::move(files)), http(std::move(http)), device(std::move(device))
{
    if (current)
        throw Base::InvalidOperationException("There is a platform already.");

    current = this;
}

Platform::~Platform() { current = nullptr; }

Platform& Platform::Current()
{
    if (!current)
        throw Base::InvalidOperationException("There is no platform yet.");

    return *current;
}

}
