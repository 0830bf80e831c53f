#pragma once

#include "Host/Hardware.h"

namespace Host
{

// The device that the game runs on.
class IDevice
{
public:
    virtual ~IDevice() = default;

    // Opens the address in the program that the player uses for it, such as a browser. On a desktop, an address can
    // also start a program, so the caller must trust the address.
    virtual void OpenLink(const std::string& address) = 0;

    virtual void CopyText(const std::string& text) = 0; // The player can paste the text into other programs.

    virtual std::string PasteText() const = 0; // what was copied last, in any program

    virtual void KeepAwake(bool isKept) = 0; // if false, the system may switch the screen off

    virtual bool CanShowWebPages() const = 0; // true if web pages can be shown inside the game

    virtual Hardware GetHardware() const = 0;
    virtual Graphics GetGraphics() const = 0; // Takes some time.
};

}
