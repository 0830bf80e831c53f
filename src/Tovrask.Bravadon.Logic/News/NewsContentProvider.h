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

// Downloads the news feed and answers what of it the current player sees. Items that are not found are null.
class NewsContentProvider : public TaskOwner
{
public:
    NewsContentProvider(const ApplicationContext& application, const UserContext& user)
        : application(application), user(user)
    {
    }
    ~NewsContentProvider() { EndTasks(); }

    std::string BaseUrl;

    bool CanShowNews() const; // They are web pages, and not every system lets the game show those.

    // An answer holds for ten minutes. Without one the feed is empty; after an unreadable one it stays as it was.
    Task<MetadataLoadMetrics> FetchAsync(int timeoutSeconds = 0);
    void ClearCachedMetadata(); // The next fetch asks in any case.

    Ref<NewsMetadataPayload> GetAllNewsMetadata() const;
    Ref<NewsMetadataPayload> GetAllRegularNewsMetadata() const;          // Other promotions are not visible in it.
    Ref<NewsMetadataPayload> GetAllAvailableRegularNewsMetadata() const; // Only what is visible.
    DateTime GetLatestNewsDate() const;
    bool HasUnseenNews() const;

    // What has not popped up yet.
    Ref<NewsMetadata> GetAvailablePopupNews() const;
    Ref<NewsMetadata> GetAvailablePopupPromos() const;
    Ref<NewsMetadata> GetGameGuidePopupNews() const;
    Ref<NewsMetadata> GetLeagueUnlockPopupNews() const;
    bool HasStartupNews() const { return GetAvailablePopupNews() != nullptr; }
    bool HasStartupPromos() const { return GetAvailablePopupPromos() != nullptr; }

    Ref<NewsMetadata> GetNewsMetadataByUrl(std::string_view url) const; // A part of it is enough.
    Ref<NewsMetadata> GetNewsMetadataById(std::string_view id) const;   // Either may be a part of the other.
    Ref<NewsMetadata> GetNewsByTag(std::string_view slug) const;

private:
    Task<bool> DownloadAsync(int timeoutSeconds);
    Ref<NewsMetadata> ChoosePopup(const NewsItems& items) const;
    bool HasPoppedUp(const NewsMetadata& item) const;

    const ApplicationContext& application;
    const UserContext& user;
    Ref<NewsMetadataPayload> feed = New<NewsMetadataPayload>();
    std::optional<DateTime> lastDownloadTime;
};

// The first fetch: from where the backend says, else from where the build does, else from the game's server.
Task<MetadataLoadMetrics> FetchNews(const ApplicationContext& application);

}
