#include "Tovrask.Bravadon.Views/DeveloperMenus/LogsDebugger.h"

#include "Host/Platform.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

LogsDebugger& LogsDebugger::Create(const std::vector<std::string>& logFilter)
{
    const auto view = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::ViewTemplate>(
        AssetReference("views/DeveloperMenus/LogsViewer"));
    LogsDebugger& viewer = *As<LogsDebugger>(&view->Create(nullptr));
    std::string pattern; // matches a text if one of the expressions matches
    for (const std::string& expression : logFilter)
        pattern += (pattern.empty() ? "" : "|") + expression;
    viewer.filter = std::regex(pattern);
    viewer.listener.emplace(
        [&viewer](const Host::LogMessage& message)
        {
            if (!std::regex_search(message.text, viewer.filter))
                return;
            const std::lock_guard lock(viewer.mutex);
            viewer.newMessages += message.text + "\n\n";
        });
    return viewer;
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
        log.erase(0, log.find('\n', log.size() - MaximumLength) + 1);
    currentLog->SetText(log);
}

void LogsDebugger::Clear()
{
    log.clear();
    currentLog->SetText({});
}

}
