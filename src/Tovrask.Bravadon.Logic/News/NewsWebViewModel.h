#pragma once

#include "Base/Event.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// The loading progress of a news page. The page is shown when it has loaded, its script is ready, and the game has the
// feed.
class NewsWebViewModel : public TaskOwner
{
public:
    NewsWebViewModel(const UserContext& user, const ApplicationContext& application, std::string selectedLanguage)
        : user(user), application(application), selectedLanguage(std::move(selectedLanguage))
    {
    }

    struct Progress
    {
        bool FinishedLoading = false;
        bool WebAppReady = false;
        bool FinishedMetadataFetch = false;
        bool Disconnected = false;
    };

    Event<bool> OnMetadataFetched; // true if the fetch has succeeded

    std::string Url;
    Progress State;
    bool IsEnabled = false; // true while the page's screen is in front

    void StartPageLoad(std::string url);
    bool CanShowWebApp() const;

    // These functions return JSON for the page's script.
    std::string GetNewsOverrideMetadata();
    std::string GetPromosOverrideMetadata();

    Ref<NewsMetadata> GetNewsMetadataByUrl(std::string_view url) const; // null for an unknown address
    void SetNewsAsDisplayed(std::string_view pageId);

private:
    Task<> FetchMetadata();
    std::string WriteOverride(std::string type, const NewsItems& items);
    void KeepMarkedAsNew(const NewsItems& items);

    const UserContext& user;
    const ApplicationContext& application;
    const std::string selectedLanguage;
    std::set<std::string> newItems; // These items stay marked as new while the page is open.
};

}
