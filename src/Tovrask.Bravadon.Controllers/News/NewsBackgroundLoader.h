#pragma once

#include "Base/MainLoop.h"
#include "Base/Task.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
struct NewsMetadata;
}

namespace Tovrask::Bravadon::Views
{
class NewsWebViewMessageProtocol;
}

namespace Tovrask::Bravadon::Controllers
{

// Loads the pages that will pop up next in hidden web views: one promotion and one news item at most.
class NewsBackgroundLoader : public TaskOwner, private ApplicationEvents::IApplicationEventsListener
{
public:
    explicit NewsBackgroundLoader(Logic::ApplicationContext& application);
    ~NewsBackgroundLoader() override;

    bool CanLoadOnBackground() const; // The configuration wants it, and the device has the memory.
    void LoadNext();
    void DisposePreloadedNews();
    bool IsNewsLoaded(const Logic::NewsMetadata& item) const;
    std::unique_ptr<Views::NewsWebViewMessageProtocol> GetLoadedNews(
        const Logic::NewsMetadata& item); // Once; else it throws.

private:
    struct BackgroundNews;
    using Slot = std::unique_ptr<BackgroundNews>;

    void OnLowMemory() override;
    Task<> FetchAndPreload();
    bool TryPreload(Slot& slot, const Logic::NewsMetadata* item);

    Logic::ApplicationContext& application;
    Slot news;
    Slot promotion;
    bool isFetching = false;
};

}
