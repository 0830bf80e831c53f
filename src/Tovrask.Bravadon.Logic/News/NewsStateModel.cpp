#include "Tovrask.Bravadon.Logic/News/NewsStateModel.h"

#include "Base/Url.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"

namespace Tovrask::Bravadon::Logic
{

std::string NewsStateModel::GetCurrentNewsUrl(std::string_view language) const
{
    std::string url = application.NewsContentProvider.BaseUrl;
    if (application.Configurations.NewsConfig()->EnabledLocalization && language != "en")
        url += "/" + EncodeUrl(language);

    std::string tags; // The page only shows items with these tags.
    for (const auto& [tag, unlock] : user.CurrentPlayer()->News->UnlockedTags)
        tags += (tags.empty() ? "" : ",") + EncodeUrl(tag);
    return url + "/all-leagues/?leagues=" + tags;
}

// Marks all visible items of the feed as seen.
void NewsStateModel::SerializeDisplayedNews()
{
    List<std::string>& displayed = user.CurrentPlayer()->News->DisplayedNews;
    for (const Ref<NewsMetadata>& item : application.NewsContentProvider.GetAllAvailableRegularNewsMetadata()->All())
    {
        if (!displayed.Contains(item->Id))
            displayed.Add(item->Id);
    }
    user.CurrentPlayer()->News->LastSeenNewsTime = DateTime::UtcNow();
}

}
