#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"

#include "Base/Json.h"
#include "Base/Unicode.h"
#include "Host/BuildSettings.h"
#include "Host/Http.h"
#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadataProcessor.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr TimeSpan CacheTime = TimeSpan::FromMinutes(10);

Ref<NewsMetadataPayload> ReadFeed(const std::string& json)
{
    const Ref<NewsMetadataPayload> feed = ReadJson<NewsMetadataPayload>(json);
    if (!feed)
        throw ArgumentException("Failed to parse news metadata!");

    const auto isIncomplete = [](const Ref<NewsMetadata>& item)
    { return !item || !item->UnlockLeague || !item->Editable || !item->Action; };
    feed->News.RemoveIf(isIncomplete);
    feed->Promos.RemoveIf(isIncomplete);
    return feed;
}

template<class Items, class Condition>
Ref<NewsMetadata> FindFirst(const Items& items, const Condition& condition)
{
    const auto found = std::ranges::find_if(items, [&](const auto& item) { return condition(*item); });
    return found == items.end() ? nullptr : *found;
}

bool Contains(std::string_view text, std::string_view part) { return text.find(part) != std::string_view::npos; }

std::string GetNewsAddress(const BackendConfigs::NewsConfigEntry& config)
{
    if (!config.BaseUrl.empty())
        return config.BaseUrl;

    const std::string& addressOfBuild = Host::BuildSettings::Current().newsAddress;
    return addressOfBuild.empty() ? Nimbrel::AppPlugin::ServerBaseUrl() + "/news" : addressOfBuild;
}

}

bool NewsContentProvider::CanShowNews() const { return Host::Platform::Current().device->CanShowWebPages(); }

Task<MetadataLoadMetrics> NewsContentProvider::FetchAsync(int timeoutSeconds)
{
    if (!CanShowNews())
        co_return {.Success = true}; // The device cannot show the news, so the feed is not downloaded.

    const DateTime start = DateTime::UtcNow();
    const bool isFresh = lastDownloadTime && start >= *lastDownloadTime && start - *lastDownloadTime <= CacheTime;
    const bool hasTimeout = timeoutSeconds != 0;

    MetadataLoadMetrics metrics;
    metrics.Success = isFresh || co_await DownloadAsync(timeoutSeconds);
    metrics.DownloadTimeInSeconds = static_cast<float>((DateTime::UtcNow() - start).TotalSeconds());
    metrics.Timeout = hasTimeout && metrics.DownloadTimeInSeconds >= static_cast<float>(timeoutSeconds);
    co_return metrics;
}

void NewsContentProvider::ClearCachedMetadata()
{
    feed = New<NewsMetadataPayload>();
    lastDownloadTime.reset();
}

Ref<NewsMetadataPayload> NewsContentProvider::GetAllNewsMetadata() const
{
    const auto copy = New<NewsMetadataPayload>(); // Only the lists are copied, not their items.
    copy->News.AddRange(feed->News);
    copy->Promos.AddRange(feed->Promos);
    UpdateUnlockedTags(application, user); // The tags decide which items the player sees.
    UpdateMetadataPayload(*copy, application, *user.CurrentPlayer());
    return copy;
}

Ref<NewsMetadataPayload> NewsContentProvider::GetAllRegularNewsMetadata() const
{
    const Ref<NewsMetadataPayload> all = GetAllNewsMetadata();
    // The loop also hides the items in the cached feed. This does no harm, because each call of GetAllNewsMetadata
    // calculates their visibility again.
    for (const Ref<NewsMetadata>& promotion : all->Promos)
        if (!promotion->IsRegularNews())
            promotion->Editable->Visible = false;
    return all;
}

Ref<NewsMetadataPayload> NewsContentProvider::GetAllAvailableRegularNewsMetadata() const
{
    const Ref<NewsMetadataPayload> regular = GetAllRegularNewsMetadata();
    const auto isHidden = [](const Ref<NewsMetadata>& item) { return !item->IsVisible(); };
    regular->News.RemoveIf(isHidden);
    regular->Promos.RemoveIf(isHidden);
    return regular;
}

DateTime NewsContentProvider::GetLatestNewsDate() const
{
    DateTime latest = DateTime::MinValue();
    for (const Ref<NewsMetadata>& item : GetAllAvailableRegularNewsMetadata()->All())
        latest = std::max(latest, item->Editable->PublishDate.value_or(latest));
    return latest.WithKind(DateTimeKind::Utc); // The dates of the feed are in UTC.
}

bool NewsContentProvider::HasUnseenNews() const
{
    const auto isNew = [](const NewsMetadata& item) { return item.Editable->NewPost.value_or(false); };
    return user.CurrentPlayer()->Onboarding->IsInitialTutorialDone() &&
           FindFirst(GetAllAvailableRegularNewsMetadata()->All(), isNew);
}

Ref<NewsMetadata> NewsContentProvider::GetAvailablePopupNews() const { return ChoosePopup(GetAllNewsMetadata()->News); }

Ref<NewsMetadata> NewsContentProvider::GetAvailablePopupPromos() const
{
    return ChoosePopup(GetAllNewsMetadata()->Promos);
}

Ref<NewsMetadata> NewsContentProvider::GetGameGuidePopupNews() const
{
    const Ref<NewsMetadata> guide = GetNewsByTag(NewsMetadataPayload::GameGuideSlug);
    return guide && !HasPoppedUp(*guide) ? guide : nullptr;
}

Ref<NewsMetadata> NewsContentProvider::GetLeagueUnlockPopupNews() const
{
    return FindFirst(GetAllNewsMetadata()->News, [this](const NewsMetadata& item)
        { return item.IsLeagueUnlockPopupNews() && item.IsVisible() && !HasPoppedUp(item); });
}

Ref<NewsMetadata> NewsContentProvider::GetNewsMetadataByUrl(std::string_view url) const
{
    return FindFirst(GetAllNewsMetadata()->All(), [&](const NewsMetadata& item) { return Contains(item.Url, url); });
}

Ref<NewsMetadata> NewsContentProvider::GetNewsMetadataById(std::string_view id) const
{
    if (id.empty())
        return nullptr;
    return FindFirst(GetAllNewsMetadata()->All(),
        [&](const NewsMetadata& item) { return Contains(item.Id, id) || Contains(id, item.Id); });
}

Ref<NewsMetadata> NewsContentProvider::GetNewsByTag(std::string_view slug) const
{
    return FindFirst(
        GetAllNewsMetadata()->News, [&](const NewsMetadata& item) { return item.UnlockLeague->Slug == slug; });
}

Task<bool> NewsContentProvider::DownloadAsync(int timeoutSeconds)
{
    Host::HttpRequest request{.url = BaseUrl + "/news.json"};
    if (timeoutSeconds != 0)
        request.timeout = TimeSpan::FromSeconds(timeoutSeconds);
    const Host::HttpResponse response = co_await Host::Platform::Current().http->Send(std::move(request));
    if (!response.error.empty() || response.status / 100 != 2)
    {
        ClearCachedMetadata();
        co_return false;
    }
    // After an empty or unreadable response, the earlier feed stays in use. Only an unreadable response is reported.
    if (IsBlank(response.body))
        co_return false;

    const bool isReadable = GuardOnce([&] { feed = ReadFeed(response.body); });
    if (isReadable)
        lastDownloadTime = DateTime::UtcNow();
    co_return isReadable;
}

// Returns the newest item that should pop up. But if the first of these items has no date, returns the first item.
Ref<NewsMetadata> NewsContentProvider::ChoosePopup(const NewsItems& items) const
{
    Ref<NewsMetadata> newest;
    for (const Ref<NewsMetadata>& item : items)
    {
        if (!ShouldPopUp(*item))
            continue;

        const std::optional<DateTime>& date = item->Editable->PublishDate;
        if (!newest || (newest->Editable->PublishDate && date > newest->Editable->PublishDate))
            newest = item;
    }
    return newest;
}

// Returns false for items that a league unlocks. GetLeagueUnlockPopupNews returns these items.
bool NewsContentProvider::ShouldPopUp(const NewsMetadata& item) const
{
    return item.IsPopupNews() && item.IsVisible() && !item.IsLeagueUnlockPopupNews() && !HasPoppedUp(item);
}

bool NewsContentProvider::HasPoppedUp(const NewsMetadata& item) const
{
    return user.CurrentPlayer()->News->DisplayedStartupNews.Contains(item.Id);
}

Task<MetadataLoadMetrics> FetchNews(const ApplicationContext& application)
{
    const auto config = application.Configurations.NewsConfig();
    NewsContentProvider& news = application.NewsContentProvider;
    news.BaseUrl = GetNewsAddress(*config);
    return news.FetchAsync(config->MetadataFetchTimeout);
}

}
