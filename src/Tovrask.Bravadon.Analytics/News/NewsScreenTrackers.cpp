#include "Tovrask.Bravadon.Analytics/News/NewsEvents.h"
#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.Controllers/News/NewsStateController.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using NewsItems = List<Ref<Schema::NewsItemData>>;

Ref<Schema::NewsItemData> DescribeItem(const Logic::NewsMetadata& item)
{
    const auto data = New<Schema::NewsItemData>();
    data->Id = item.Id;
    data->Category = item.Category ? item.Category->Slug : "";
    data->UnlockLeague = item.UnlockLeague ? item.UnlockLeague->Name : "";
    if (item.Editable)
    {
        data->Title = item.Editable->Title;
        data->PublishData = item.Editable->PublishDate;
        data->New = item.Editable->NewPost.value_or(false);
    }
    if (item.Action)
    {
        data->Action = item.Action->Action;
        data->Type = item.Action->Payload ? item.Action->Payload->Type : "";
        data->Value = item.Action->Payload ? item.Action->Payload->Value : "";
    }
    return data;
}

// Items without a date come last.
NewsItems DescribeNewestFirst(const Logic::NewsItems& items)
{
    NewsItems result = NewsItems::New();
    for (const Ref<Logic::NewsMetadata>& item : items)
        result.Add(DescribeItem(*item));
    std::ranges::stable_sort(result, std::greater(),
        [](const Ref<Schema::NewsItemData>& item) { return item->PublishData.value_or(DateTime()); });
    return result;
}

// Sends the events of a news screen. The web page reports what the player sees and taps.
template<class TController>
class NewsScreenTracker : public ScreenTracker<TController>
{
protected:
    using ScreenTracker<TController>::ScreenTracker;

    void AfterCreated() override
    {
        Controllers::NewsWebViewController& webView = this->StateController().WebViewController();
        this->Observe(webView.OnAnalyticsEventReceived, &NewsScreenTracker::OnAnalyticsEventReceived);
        this->Observe(
            webView.OnOpenExternalLink, [](const std::string& url) { Post("external-link", "click", {.p2 = url}); });
        this->Observe(webView.OnSpecialOfferDisplayed, &NewsScreenTracker::AddOfferShowEvent);

        newsScreenData = GetNewsScreenData();
        Post("screen-news", "screen-enter",
            {.p1 = NewsContent().HasUnseenNews() ? "yes" : "no", .data = newsScreenData});
        AddInitialVisibleItemEvents();
    }

    void AfterBroughtToFront() override { newsScreenData = GetNewsScreenData(); }

    virtual Ref<Schema::NewsScreenData> GetNewsScreenData() const = 0;
    virtual int GetInitialVisibleNews() const { return DefaultVisibleNews(); }
    virtual const char* GetPromoType() const { return "promo"; }

    const Logic::NewsContentProvider& NewsContent() const { return this->Context().Application.NewsContentProvider; }

private:
    int DefaultVisibleNews() const
    {
        return this->Context().Application.Configurations.NewsConfig()->DefaultVisibleNews;
    }

    void AddOfferShowEvent(const std::shared_ptr<const Data::SpecialOfferData>& offer)
    {
        Post("special-offer", "offer-show",
            {.p1 = this->StateController().Id(), .p2 = offer->Id, .p5 = offer->LocalizedTitle});
    }

    // Reports the items that the player sees as soon as the screen opens: some news and one promotion.
    void AddInitialVisibleItemEvents()
    {
        const int visibleNews = std::min(GetInitialVisibleNews(), static_cast<int>(newsScreenData->News.size()));
        for (int i = 0; i < visibleNews; i++)
            AddNewsEvent("show", newsScreenData->News[i]->Id);
        if (!newsScreenData->Promos.empty())
            AddPromoEvent("show", newsScreenData->Promos[0]->Id);
    }

    void OnAnalyticsEventReceived(const Ref<Logic::PayloadMetadata>& report)
    {
        // While the page cannot be shown, the player sees none of its items.
        if (!report || !this->StateController().WebViewController().CanShowWebApp())
            return;

        if (report->Type == "LoadMore")
            AddLoadMoreEvent(/*hasMoreItems=*/report->Value != "false");
        else if (report->Type == "NewsShown")
            AddNewsEvent("show", report->Value);
        else if (report->Type == "NewsClick")
            AddNewsEvent("click", report->Value);
        else if (report->Type == "PromoShown")
            AddPromoEvent("show", report->Value);
        else if (report->Type == "PromoClick")
            AddPromoEvent("click", report->Value);
    }

    void AddLoadMoreEvent(bool hasMoreItems)
    {
        if (!hasMoreItems)
            return Post("load-more-button", "all-content-loaded", {.p3 = loadMoreCounter});

        loadMoreCounter++;
        Post("load-more-button", "button-click");
    }

    void AddNewsEvent(const char* eventId, const std::string& id)
    {
        AddItemEvent(eventId, id, newsScreenData->News, "news", DefaultVisibleNews());
    }

    void AddPromoEvent(const char* eventId, const std::string& id)
    {
        AddItemEvent(eventId, id, newsScreenData->Promos, GetPromoType(), /*defaultItems=*/1);
    }

    // Ignores items that the screen does not list. The event "show" is sent only once for each item. Otherwise, the
    // items that are visible from the start would be reported twice: by this tracker and by the page.
    void AddItemEvent(
        std::string_view eventId, const std::string& id, const NewsItems& items, const char* type, int defaultItems)
    {
        const auto item = std::ranges::find_if(items, [&](const auto& item) { return item->Id == id; });
        if (item == items.end() || (eventId == "show" && !shownIds.insert(id).second))
            return;

        const int64_t position = item - items.begin();
        Post("news", eventId,
            {.p1 = type,
                .p3 = position,
                .p5 = position < defaultItems ? std::optional("default") : std::nullopt,
                .data = *item});
    }

    Ref<Schema::NewsScreenData> newsScreenData;
    int loadMoreCounter = 0;
    std::set<std::string> shownIds; // items that were already reported as shown
};

class NewsStateScreenTracker : public NewsScreenTracker<Controllers::NewsStateController>
{
public:
    using NewsScreenTracker::NewsScreenTracker;

private:
    Ref<Schema::NewsScreenData> GetNewsScreenData() const override
    {
        const Ref<Logic::NewsMetadataPayload> feed = NewsContent().GetAllAvailableRegularNewsMetadata();
        const auto data = New<Schema::NewsScreenData>();
        data->News = DescribeNewestFirst(feed->News);
        data->Promos = DescribeNewestFirst(feed->Promos);
        return data;
    }
};

// Tracks a screen with a single page.
class StandaloneNewsScreenTracker : public NewsScreenTracker<Controllers::BaseStandaloneNewsStateController>
{
public:
    using NewsScreenTracker::NewsScreenTracker;

private:
    bool IsStartup() const { return dynamic_cast<Controllers::StartupNewsStateController*>(&StateController()); }
    int GetInitialVisibleNews() const override { return 1; }
    const char* GetPromoType() const override { return "popup"; }

    Ref<Schema::NewsScreenData> GetNewsScreenData() const override
    {
        const auto data = New<Schema::NewsScreenData>();
        data->News = NewsItems::New();
        data->Promos = NewsItems::New();
        // The page of the start-up popup counts as a promotion.
        NewsItems& items = IsStartup() ? data->Promos : data->News;
        items.Add(DescribeItem(*StateController().StateArgs.ContentMetadata));
        return data;
    }
};

}

void AddNewsMetadataLoadEvent(const Logic::MetadataLoadMetrics& metrics)
{
    Schema::NewsMetadataMetricsData data;
    data.SuccessfulFetch = metrics.Success;
    data.Timeout = metrics.Timeout;
    data.NoInternet = !Nimbrel::AppPlugin::IsNetworkAvailable();
    Post("news-metadata", "load", {.p3 = static_cast<int64_t>(metrics.DownloadTimeInSeconds * 1000), .data = data});
}

void AddNewsTrackers(ScreenTrackerTable& table)
{
    table.Add<NewsStateScreenTracker>();
    table.Add<StandaloneNewsScreenTracker>();
}

}
