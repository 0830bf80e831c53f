#include "Tovrask.Nimbrel/Plugin.h"

#include <charconv>

namespace Tovrask::Nimbrel
{

Plugin::Plugin(std::string getter, std::string object) : getter(std::move(getter)), object(std::move(object)) {}

void Plugin::OnMessage(std::string_view message, std::function<void(const std::string&)> handler)
{
    auto& manager = Native::AndroidInterface::AndroidPluginManager::Instance();
    messages.push_back(manager.MessagesTo(object, message).Subscribe(std::move(handler)));
}

void Plugin::OnMessage(std::string_view message, const Event<>& event)
{
    OnMessage(message, [&event](const std::string&) { event.Raise(); });
}

void Plugin::OnMessage(std::string_view message, const Event<bool>& event, bool value)
{
    OnMessage(message, [&event, value](const std::string&) { event.Raise(value); });
}

void Plugin::OnMessage(std::string_view message, const Event<bool>& event, std::optional<bool>& current)
{
    OnMessage(message,
        [&event, &current](const std::string& text)
        {
            bool value = false;
            Read(text, value);
            current = value;
            event.Raise(value);
        });
}

void Plugin::Read(const std::string& text, int32_t& value)
{
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        throw FormatException("'" + text + "' is no whole number.");
}

}
