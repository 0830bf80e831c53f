#pragma once

#include "Host/IDevice.h"

#include <vector>

namespace Host::Testing
{

class FakeDevice : public IDevice
{
public:
    bool isNetworkReachable = true;
    std::vector<std::string> openedLinks;

    bool IsNetworkReachable() const override { return isNetworkReachable; }
    void OpenLink(const std::string& address) override { openedLinks.push_back(address); }
};

}
