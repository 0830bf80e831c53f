#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host/Log.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <mutex>
#include <regex>

namespace Tovrask::Bravadon::Views
{

// Shows what the game logs from now on, above all screens. Its X closes it.
class LogsDebugger : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    // Only messages that one of these expressions is found in. Each call makes a further viewer.
    static LogsDebugger& Create(const std::vector<std::string>& logFilter);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    static constexpr size_t MaximumLength = 20000; // The oldest lines go: text is laid out anew with each message.

    void ShowNewMessages();
    void Clear();

    HOST_PART(TextComponent, currentLog)
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, cleanButton)

    std::regex filter;
    std::mutex mutex;
    std::string news; // of any thread, until the next frame
    std::string log;
    Subscription frames;
    std::optional<Host::LogListener> listener;
};

}
