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

// Loads the pages that will pop up next, and keeps them in hidden web views. There is at most one promotion and one
// news item.
class NewsBackgroundLoader : public TaskOwner, private ApplicationEvents::IApplicationEventsListener
{
public:
    explicit NewsBackgroundLoader(Logic::ApplicationContext& application);
    ~NewsBackgroundLoader() override;

    bool CanLoadOnBackground() const; // true if the configuration allows it and the device has enough memory
    void LoadNext();
    void DisposePreloadedNews();
    bool IsNewsLoaded(const Logic::NewsMetadata& item) const;
    std::unique_ptr<Views::NewsWebViewMessageProtocol> GetLoadedNews(
        const Logic::NewsMetadata& item); // throws if the item is not loaded, or was already taken

private:
    struct BackgroundNews;
    using Slot = std::unique_ptr<BackgroundNews>;

    void OnLowMemory() override;
    Task<> FetchAndPreload();
    void PreloadOnePage();
    bool TryPreload(Slot& slot, const Logic::NewsMetadata* item);
    static void Preload(Slot& slot, const Logic::NewsMetadata& item);

    Logic::ApplicationContext& application;
    Slot news;
    Slot promotion;
    bool isFetching = false;
};

}
