#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

struct MetadataLoadMetrics
{
    float DownloadTimeInSeconds = 0;
    bool Timeout = false;
    bool Success = false;
};

// Downloads the news feed and decides which items the current player sees. Functions that look for an item return null
// if there is none.
class NewsContentProvider : public TaskOwner
{
public:
    NewsContentProvider(const ApplicationContext& application, const UserContext& user)
        : application(application), user(user)
    {
    }
    ~NewsContentProvider() { EndTasks(); }

    std::string BaseUrl;

    bool CanShowNews() const; // false if the device cannot show web pages inside the game

    // The downloaded feed is used for ten minutes. If the download fails, the feed becomes empty. After an empty or
    // unreadable response, the feed stays as it was.
    Task<MetadataLoadMetrics> FetchAsync(int timeoutSeconds = 0);
    void ClearCachedMetadata(); // The next fetch always downloads the feed.

    Ref<NewsMetadataPayload> GetAllNewsMetadata() const;
    // Returns all items, but marks promotions that are not regular news as invisible.
    Ref<NewsMetadataPayload> GetAllRegularNewsMetadata() const;
    Ref<NewsMetadataPayload> GetAllAvailableRegularNewsMetadata() const; // only the visible items
    DateTime GetLatestNewsDate() const;
    bool HasUnseenNews() const;

    // These functions return only items that have not popped up yet.
    Ref<NewsMetadata> GetAvailablePopupNews() const;
    Ref<NewsMetadata> GetAvailablePopupPromos() const;
    Ref<NewsMetadata> GetGameGuidePopupNews() const;
    Ref<NewsMetadata> GetLeagueUnlockPopupNews() const;
    bool HasStartupNews() const { return GetAvailablePopupNews() != nullptr; }
    bool HasStartupPromos() const { return GetAvailablePopupPromos() != nullptr; }

    Ref<NewsMetadata> GetNewsMetadataByUrl(std::string_view url) const; // `url` may be a part of the address
    // Returns the first item whose id contains `id` or is a part of it, even if a later item has exactly this id.
    Ref<NewsMetadata> GetNewsMetadataById(std::string_view id) const;
    Ref<NewsMetadata> GetNewsByTag(std::string_view slug) const;

private:
    Task<bool> DownloadAsync(int timeoutSeconds);
    Ref<NewsMetadata> ChoosePopup(const NewsItems& items) const;
    bool ShouldPopUp(const NewsMetadata& item) const;
    bool HasPoppedUp(const NewsMetadata& item) const;

    const ApplicationContext& application;
    const UserContext& user;
    Ref<NewsMetadataPayload> feed = New<NewsMetadataPayload>();
    std::optional<DateTime> lastDownloadTime;
};

// Downloads the feed for the first time. The address comes from the backend's configuration, or else from the build
// settings, or else from the game's server.
Task<MetadataLoadMetrics> FetchNews(const ApplicationContext& application);

}
