#pragma once

#include "Host/IDevice.h"

#include <vector>

namespace Host::Testing
{

class FakeDevice : public IDevice
{
public:
    std::vector<std::string> openedLinks;

    void OpenLink(const std::string& address) override { openedLinks.push_back(address); }
};

}
