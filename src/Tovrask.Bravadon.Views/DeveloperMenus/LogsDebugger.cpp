#include "Tovrask.Bravadon.Views/DeveloperMenus/LogsDebugger.h"

#include "Host/Platform.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// Combines the expressions with "or".
std::regex AnyOf(const std::vector<std::string>& expressions)
{
    std::string pattern;
    for (const std::string& expression : expressions)
        pattern += (pattern.empty() ? "" : "|") + expression;
    return std::regex(pattern);
}

}

LogsDebugger& LogsDebugger::Create(const std::vector<std::string>& logFilter)
{
    const auto view = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::ViewTemplate>(
        AssetReference("views/DeveloperMenus/LogsViewer"));
    LogsDebugger& viewer = *As<LogsDebugger>(&view->Create(nullptr));
    viewer.filter = AnyOf(logFilter);
    viewer.listener.emplace([&viewer](const Host::LogMessage& message) { viewer.AddMessage(message.text); });
    return viewer;
}

void LogsDebugger::AddMessage(const std::string& text)
{
    if (!std::regex_search(text, filter))
        return;

    const std::lock_guard lock(mutex); // Any thread may log.
    newMessages += text + "\n\n";
}

void LogsDebugger::OnCreated()
{
    CanvasComponent::OnCreated();
    closeButton->SetText("X");
    cleanButton->SetText("C");
    closeButton->OnClicked.Add([this] { Destroy(); });
    cleanButton->OnClicked.Add([this] { Clear(); });
    frames = Host::Platform::Current()
                 .frames.During(Host::FrameStage::Updaters)
                 .Subscribe(this, &LogsDebugger::ShowNewMessages);
}

void LogsDebugger::OnDestroyed()
{
    listener.reset();
    frames.End();
    CanvasComponent::OnDestroyed();
}

void LogsDebugger::ShowNewMessages()
{
    {
        const std::lock_guard lock(mutex);
        if (newMessages.empty())
            return;
        log += std::exchange(newMessages, {});
    }
    if (log.size() > MaximumLength)
    {
        const size_t endOfOldLines = log.find('\n', log.size() - MaximumLength);
        log.erase(0, endOfOldLines + 1);
    }
    currentLog->SetText(log);
}

void LogsDebugger::Clear()
{
    log.clear();
    currentLog->SetText({});
}

}
