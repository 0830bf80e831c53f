#include "Tovrask.Bravadon.Logic/News/NewsMetadataProcessor.h"

#include "Base/Version.h"
#include "Host/BuildSettings.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GameModes/GameModeRules.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;

namespace
{

constexpr const char* TagOfEverybody = "all";
constexpr std::string_view ReleaseNotesSlug = "release-notes";

void AddTag(NewsData& news, const std::string& tag)
{
    if (tag.empty() || news.UnlockedTags.Contains(tag))
        return;

    const auto unlock = New<NewsTagUnlockData>();
    unlock->UnlockDateTime = DateTime::UtcNow();
    news.UnlockedTags.Add(tag, unlock);
}

// If the player has unlocked the ranked mode, the id of the current season is a tag.
void AddSeasonTag(NewsData& news, const ApplicationContext& application, const UnlockablesUnlockModel& unlockables)
{
    const GameModesArray& modes = *application.Configurations.Get(&CdnItemConfigs::GameModesConfig);
    const RankedBackend backend(application);
    const Config::TournamentCatalogEntry* ranked = FindMainRankedEntry(modes, *application.Catalogs.TournamentsCatalog);
    if (ranked && backend.IsSeasonActive() &&
        unlockables.IsUnlockableUnlockedByProgression(GetUnlockableEntryIdFromTournamentId(modes, ranked->id)))
        AddTag(news, backend.Season()->SeasonId);
}

void AddGameModeTags(NewsData& news, const ApplicationContext& application, const UserContext& user)
{
    const UnlockablesUnlockModel unlockables(user, application.Catalogs, application.Configurations);
    AddSeasonTag(news, application, unlockables);

    const GameModesArray& modes = *application.Configurations.Get(&CdnItemConfigs::GameModesConfig);
    const Config::TournamentsCatalog& tournaments = *application.Catalogs.TournamentsCatalog;
    for (const Ref<GameModeValues>& mode : modes.GameModeValues)
    {
        const Config::TournamentCatalogEntry* type = tournaments.GetEntry(mode->GameModeId);
        if (type && !mode->UnlockableId.empty() && unlockables.IsUnlockableUnlockedByProgression(mode->UnlockableId))
            AddTag(news, type->tournamentEntryNewsTag);
    }
}

// Earlier versions of the game did not save the seen items, only the time when the player last looked at the news.
void MarkFormerlySeen(const NewsMetadataPayload& feed, NewsData& news)
{
    if (!news.DisplayedNews.empty() || !news.LastSeenNewsTime)
        return;

    for (const Ref<NewsMetadata>& item : feed.All())
    {
        const std::optional<DateTime>& date = item->Editable->PublishDate;
        if (date && *date <= *news.LastSeenNewsTime && !news.DisplayedNews.Contains(item->Id))
            news.DisplayedNews.Add(item->Id);
    }
}

// Reads the lowest or highest app version of an item. Returns nothing if the text is empty or unreadable.
std::optional<Version> TryReadBound(const std::string& text)
{
    std::optional<Version> bound;
    if (!text.empty())
        GuardOnce([&] { bound = Version::FromText(text); });
    return bound;
}

bool IsForVersion(const NewsEditableMetadata& item, const Version& version)
{
    return version >= TryReadBound(item.MinVersion).value_or(version) &&
           version <= TryReadBound(item.MaxVersion).value_or(version);
}

// Updates all items of a feed in one pass.
struct ItemUpdater
{
    const Config::Catalogs& catalogs;
    const NewsData& news;
    const Version appVersion;
    SpecialOffersProvider offersProvider;
    std::optional<SpecialOffersProvider::Offers> offers = {};

    void UpdateAll(const NewsItems& items)
    {
        for (size_t position = 0; position < items.size(); ++position)
            UpdateItem(*items[position], position);
    }

    void UpdateItem(const NewsMetadata& item, size_t position)
    {
        NewsEditableMetadata& shown = *item.Editable;
        const std::string& tag = item.UnlockLeague->Name;
        const Ref<NewsTagUnlockData>* unlock = news.UnlockedTags.TryGet(tag); // Null while the tag is locked.
        // For the player, an item is as old as the unlock of its tag. The added seconds keep the order of the feed.
        if (unlock && *unlock && (*unlock)->UnlockDateTime && tag != TagOfEverybody)
            shown.PublishDate = (*unlock)->UnlockDateTime->AddSeconds(static_cast<double>(position));
        shown.Visible = unlock && IsForVersion(shown, appVersion);
        shown.NewPost = !news.DisplayedNews.Contains(item.Id);
        if (item.Category && item.Category->Slug == ReleaseNotesSlug)
            shown.Display = PromoDisplayTypes::Both; // Release notes pop up and are in the carousel.
        UpdateByAction(shown, *item.Action, tag);
    }

    // `button` is the main button of the item's page, and `tag` is the tag that unlocks the item.
    void UpdateByAction(NewsEditableMetadata& shown, const ActionMetadata& button, const std::string& tag)
    {
        const std::string& action = button.Action;
        const Ref<PayloadMetadata> payload = button.Payload ? button.Payload : New<PayloadMetadata>();
        if (action == NewsActionTypes::ClaimReward)
        {
            const bool isClaimed = news.CollectedRewards.Contains(payload->Value);
            shown.Claimed = isClaimed;
            if (isClaimed)
                shown.Visible = false;
            else
                shown.NewPost = true; // An unclaimed reward counts as new, even if the player has seen the item.
        }
        if (action == NewsActionTypes::OpenSpecialOffer && !IsOfferAvailable(payload->Value))
            shown.Visible = false;
        // If the tag is a league with an available offer, the item promotes this offer.
        const bool opensPage = action == NewsActionTypes::OpenUrl && payload->Type == NewsPayloadTypes::Page;
        shown.PromoVisible = opensPage && HasUnlockOffer(tag);
    }

    bool IsOfferAvailable(const std::string& id)
    {
        if (!offers) // The offers are loaded only once, because loading may rotate them.
            offers = offersProvider.GetAvailableOffers();
        return std::ranges::any_of(*offers, [&](const auto& offer) { return offer->Id == id; });
    }

    bool HasUnlockOffer(const std::string& leagueId)
    {
        const Config::LeagueCatalogEntry* league = catalogs.LeaguesCatalog->GetEntry(leagueId);
        return league && offersProvider.TryGetAvailableUnlockOffer(league->backendId);
    }
};

}

void UpdateUnlockedTags(const ApplicationContext& application, const UserContext& user)
{
    const PlayerUserData& player = *user.CurrentPlayer();
    AddTag(*player.News, TagOfEverybody);
    for (const std::string& leagueId : player.League->UnlockedLeagues)
        AddTag(*player.News, leagueId);
    GuardOnce([&] { AddGameModeTags(*player.News, application, user); }); // If this fails, the other tags still count.
}

void UpdateMetadataPayload(NewsMetadataPayload& feed, const ApplicationContext& application, PlayerUserData& player)
{
    MarkFormerlySeen(feed, *player.News);
    const Version appVersion = Version::FromText(Host::BuildSettings::Current().version);
    ItemUpdater updater{
        .catalogs = application.Catalogs,
        .news = *player.News,
        .appVersion = appVersion,
        .offersProvider = {application, player},
    };
    updater.UpdateAll(feed.News);
    updater.UpdateAll(feed.Promos);
}

}
