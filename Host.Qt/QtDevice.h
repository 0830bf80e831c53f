#pragma once

#include "Host/IDevice.h"

namespace Host
{

class QtDevice : public IDevice
{
public:
    QtDevice();

    bool IsNetworkReachable() const override;
    void OpenLink(const std::string& address) override;
};

}
