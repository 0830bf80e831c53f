#include "Tovrask.Bravadon.Logic/News/NewsWebViewModel.h"

#include "Base/ReportErrors.h"
#include "Base/ReportJson.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"

namespace Tovrask::Bravadon::Logic
{

void NewsWebViewModel::StartPageLoad(std::string url)
{
    Url = std::move(url);
    State = {};
    Spawn(FetchMetadata());
}

bool NewsWebViewModel::CanShowWebApp() const
{
    return IsEnabled && State.FinishedLoading && State.WebAppReady && State.FinishedMetadataFetch &&
           !State.Disconnected;
}

std::string NewsWebViewModel::GetNewsOverrideMetadata()
{
    return WriteOverride("news", application.NewsContentProvider.GetAllRegularNewsMetadata()->News);
}

std::string NewsWebViewModel::GetPromosOverrideMetadata()
{
    return WriteOverride("promo", application.NewsContentProvider.GetAllRegularNewsMetadata()->Promos);
}

Ref<NewsMetadata> NewsWebViewModel::GetNewsMetadataByUrl(std::string_view url) const
{
    return application.NewsContentProvider.GetNewsMetadataByUrl(url);
}

void NewsWebViewModel::SetNewsAsDisplayed(std::string_view pageId)
{
    Logic::SetNewsAsDisplayed(
        *user.CurrentPlayer()->News, application.NewsContentProvider.GetNewsMetadataById(pageId).Get());
}

Task<> NewsWebViewModel::FetchMetadata()
{
    const MetadataLoadMetrics metrics = co_await ReportErrors(application.NewsContentProvider.FetchAsync());
    State.FinishedMetadataFetch = true;
    OnMetadataFetched.Raise(metrics.Success);
}

// Returns JSON for the page's script. The script replaces the data of the page's items with the game's data.
std::string NewsWebViewModel::WriteOverride(std::string type, const NewsItems& items)
{
    KeepMarkedAsNew(items);
    NewsOverrideContentPayload payload(std::move(type), items);
    if (application.Configurations.NewsConfig()->EnabledLocalization && selectedLanguage != "en")
        payload.Language = selectedLanguage;
    return WriteReportJson(&payload);
}

// Items stay marked as new while the page is open, even if the player has seen them in the meantime.
void NewsWebViewModel::KeepMarkedAsNew(const NewsItems& items)
{
    for (const Ref<NewsMetadata>& item : items)
    {
        if (item->Editable->NewPost.value_or(false))
            newItems.insert(item->Id);
        item->Editable->NewPost = newItems.contains(item->Id);
    }
}

}
