#pragma once

#include "Host/IDevice.h"

namespace Host
{

class QtDevice : public IDevice
{
public:
    void OpenLink(const std::string& address) override;
    void CopyText(const std::string& text) override;
    std::string PasteText() const override;
    void KeepAwake(bool isKept) override;
    bool CanShowWebPages() const override;
    Hardware GetHardware() const override;
    Graphics GetGraphics() const override;
};

}
