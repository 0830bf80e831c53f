#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host/Log.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <mutex>
#include <regex>

namespace Tovrask::Bravadon::Views
{

// Shows new log messages above all screens. The X closes this view.
class LogsDebugger : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    // Creates a view of all new messages that match at least one of these regular expressions. Each call creates
    // another view.
    static LogsDebugger& Create(const std::vector<std::string>& logFilter);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    // Older lines are removed, because each new message lays out the whole text again.
    static constexpr size_t MaximumLength = 20000;

    void AddMessage(const std::string& text); // Any thread may call this function.
    void ShowNewMessages();
    void Clear();

    HOST_PART(TextComponent, currentLog)
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, cleanButton)

    std::regex filter;
    std::mutex mutex;
    std::string newMessages; // messages of all threads since the last frame
    std::string log;
    Subscription frames;
    std::optional<Host::LogListener> listener;
};

}
