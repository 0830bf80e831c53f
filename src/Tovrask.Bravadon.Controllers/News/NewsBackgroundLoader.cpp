#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"

#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Views/News/NewsWebViewMessageProtocol.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.Plinthor/PerformanceTracker/MemoryUtils.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr TimeSpan LongestLoad = TimeSpan::FromSeconds(10);
constexpr int FirstRetrySeconds = 1;
constexpr int LongestRetrySeconds = 10 * 60;
constexpr int64_t BytesPerMegabyte = 1024 * 1024;

}

struct NewsBackgroundLoader::BackgroundNews
{
    std::string id;
    std::unique_ptr<Views::NewsWebViewMessageProtocol> page = std::make_unique<Views::NewsWebViewMessageProtocol>();
    bool hasLoaded = false;
    bool isReady = false;
    Subscriptions subscriptions;
    Base::Timer watch;

    bool IsLoaded() const { return hasLoaded && isReady; }
};

NewsBackgroundLoader::NewsBackgroundLoader(Logic::ApplicationContext& application) : application(application)
{
    application.EventsDispatcher.AddListener(this);
}

NewsBackgroundLoader::~NewsBackgroundLoader()
{
    EndTasks();
    application.EventsDispatcher.RemoveListener(this);
}

bool NewsBackgroundLoader::CanLoadOnBackground() const
{
    const auto config = application.Configurations.NewsConfig();
    if (!config->EnablePreload)
        return false;

    const int64_t megabytes = Plinthor::PerformanceTracker::MemoryUtils::GetSystemMemory() / BytesPerMegabyte;
    return megabytes >= config->MinimumMemoryToPreload;
}

void NewsBackgroundLoader::LoadNext()
{
    if (!isFetching && CanLoadOnBackground())
        Spawn(FetchAndPreload());
}

bool NewsBackgroundLoader::IsNewsLoaded(const Logic::NewsMetadata& item) const
{
    const auto holdsIt = [&](const Slot& slot) { return slot && slot->id == item.Id && slot->IsLoaded(); };
    return holdsIt(news) || holdsIt(promotion);
}

std::unique_ptr<Views::NewsWebViewMessageProtocol> NewsBackgroundLoader::GetLoadedNews(const Logic::NewsMetadata& item)
{
    if (!IsNewsLoaded(item))
        throw ArgumentException("News " + item.Id + " is not loaded!");

    Slot& slot = news && news->id == item.Id ? news : promotion;
    const Slot taken = std::move(slot); // From now on, the page belongs to the caller, and the slot is empty.
    return std::move(taken->page);
}

void NewsBackgroundLoader::OnLowMemory()
{
    if (!CanLoadOnBackground())
        return;

    Native::TraceMetadata::ReportNonFatalError(
        "Received low memory event. Releasing preloaded news and disabling background preloading. We should maybe "
        "increase the minimal memory to enable news background preload");
    application.Configurations.SetNewsPreload(false);
    DisposePreloadedNews();
}

void NewsBackgroundLoader::DisposePreloadedNews()
{
    news.reset();
    promotion.reset();
}

Task<> NewsBackgroundLoader::FetchAndPreload()
{
    isFetching = true;
    const Finally reset([this] { isFetching = false; });
    int retrySeconds = FirstRetrySeconds;
    while (!(co_await application.NewsContentProvider.FetchAsync()).Success)
    {
        co_await Delay(TimeSpan::FromSeconds(retrySeconds));
        retrySeconds = std::min(2 * retrySeconds, LongestRetrySeconds);
    }

    if (CanLoadOnBackground())
        PreloadOnePage();
}

// Loads a promotion if there is one, otherwise the first news item that can pop up.
void NewsBackgroundLoader::PreloadOnePage()
{
    const Logic::NewsContentProvider& feed = application.NewsContentProvider;
    if (TryPreload(promotion, feed.GetAvailablePopupPromos().Get()))
        return;

    for (const auto& item :
        {feed.GetLeagueUnlockPopupNews(), feed.GetGameGuidePopupNews(), feed.GetAvailablePopupNews()})
    {
        if (TryPreload(news, item.Get()))
            return;
    }
}

// Returns false if there is no item to load.
bool NewsBackgroundLoader::TryPreload(Slot& slot, const Logic::NewsMetadata* item)
{
    if (!item)
        return false;

    const auto holdsItem = [item](const Slot& other) { return other && other->id == item->Id; };
    const bool isPreloaded = holdsItem(news) || holdsItem(promotion);
    if (!isPreloaded)
        Preload(slot, *item);
    return true;
}

void NewsBackgroundLoader::Preload(Slot& slot, const Logic::NewsMetadata& item)
{
    slot = std::make_unique<BackgroundNews>();
    BackgroundNews& loading = *slot;
    loading.id = item.Id;
    loading.subscriptions.push_back(loading.page->OnPageLoad.Subscribe([&loading] { loading.hasLoaded = true; }));
    loading.subscriptions.push_back(
        loading.page->OnWebViewMessageReceived.Subscribe([&loading](const Views::NewsWebViewMessage& message)
            { loading.isReady |= message.Action == Logic::NewsActionTypes::WebAppReady; }));
    loading.watch = MainLoop::After(LongestLoad,
        [&slot]
        {
            if (!slot->IsLoaded())
                slot.reset(); // A later call can load the page again.
        });
    loading.page->WebView().LoadUrl(item.GetLocalizedUrl(Localizer::Instance().Language()));
}

}
