#pragma once

#include "Host/IDevice.h"

#include <vector>

namespace Host::Testing
{

class FakeDevice : public IDevice
{
public:
    std::vector<std::string> openedLinks;
    std::string copiedText;
    bool isKeptAwake = false;
    bool canShowWebPages = true;
    Hardware hardware;
    Graphics graphics;

    void OpenLink(const std::string& address) override { openedLinks.push_back(address); }
    void CopyText(const std::string& text) override { copiedText = text; }
    std::string PasteText() const override { return copiedText; }
    void KeepAwake(bool isKept) override { isKeptAwake = isKept; }
    bool CanShowWebPages() const override { return canShowWebPages; }
    Hardware GetHardware() const override { return hardware; }
    Graphics GetGraphics() const override { return graphics; }
};

}
