#include "LocalDevice/Mailbox.h"

#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

namespace LocalDevice
{

void Mailbox::Send(std::string message, std::string text)
{
    if (isOpen)
        Tovrask::Native::AndroidInterface::AndroidPluginManager::SendMessage(
            /*object=*/"NativeInterface", std::move(message), std::move(text));
    else
        waiting.emplace_back(std::move(message), std::move(text));
}

void Mailbox::Open()
{
    isOpen = true;
    for (auto& [message, text] : std::exchange(waiting, {}))
        Send(std::move(message), std::move(text));
}

}
