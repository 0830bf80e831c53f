#include "Host/BuildSettings.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Ranked/LeaguePrestige.h"
#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes which news the player has seen, and from which server the news come.
class NewsMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        constexpr int Never = INT32_MAX; // If the player has never seen news, the slider stands at its end.

        const auto& lastSeen = Player().News->LastSeenNewsTime;
        return Join(
            {
                Text("MostRecentNewsDate", News().GetLatestNewsDate().ToText()),
                Text("LastSeenNewsTime", lastSeen ? lastSeen->ToText() : ""),
                Slider("DaysSinceLastSeenNews",
                    lastSeen ? ToInt32((DateTime::UtcNow() - *lastSeen).TotalDays()) : Never, 0, 30,
                    [this](int days) { SetDaysSinceLastSeenNews(days); }),
                Button("ClearCollectedRewards", [this] { ClearAndLoadNext(Player().News->CollectedRewards); }),
                Button("ClearStartupNews", [this] { ClearAndLoadNext(Player().News->DisplayedStartupNews); }),
                Button("UnlockAllNews", [this] { return UnlockAllNews(); }),
                Button("ResetNews", [this] { ResetNews(); }),
                Button("DisposePreloadedNews", [this] { Loader().DisposePreloadedNews(); }),
                Button("LoadNextOnBackground", [this] { Loader().LoadNext(); }),
                Button("OpenGameGuide", [this] { return OpenGameGuide(); }),
                Button("PlayGameGuideIntro", [this] { PushState(NewGameGuideIntroState(Context())); }),
                Button("ClearCachedMetadata", [this] { News().ClearCachedMetadata(); }),
                Button("UpdateMetadata", [this] { return FetchMetadataFrom(News().BaseUrl); }),
            },
            ServerToggles(), FeatureToggles());
    }

private:
    DebugRows ServerToggles()
    {
        const Host::BuildSettings& settings = Host::BuildSettings::Current();
        const std::string prod = Address(settings.newsAddress, "/news");
        const std::string staging = Address(settings.newsStagingAddress, "/news-staging");
        const std::string development = Address(settings.newsDevelopmentAddress, "/news-development");
        return {
            UsesServer("UseProdUrl", prod, /*addressWhenOff=*/staging),
            UsesServer("UseStagingUrl", staging, /*addressWhenOff=*/prod),
            UsesServer("UseDevelopmentUrl", development, /*addressWhenOff=*/prod),
        };
    }

    DebugRows FeatureToggles()
    {
        return {
            Toggle("EnableLocalizationSupport", Config().EnabledLocalization,
                [this](bool isOn) { Config().EnabledLocalization = isOn; }),
            Toggle("EnablePreloadSupport", Application().Configurations.NewsConfig()->EnablePreload,
                [this](bool isOn) { EnablePreload(isOn); }),
        };
    }

    Logic::NewsContentProvider& News() const { return Application().NewsContentProvider; }
    NewsBackgroundLoader& Loader() const { return Need(Context().NewsBackgroundLoader); }

    // The config that the whole game uses, not a copy.
    BackendConfigs::NewsConfigEntry& Config() const
    {
        return Need(At(Application().Configurations.Get(&BackendConfigs::CdnItemConfigs::NewsConfig), 0));
    }

    // If the build defines no address, returns an address on the game's server.
    static std::string Address(const std::string& setting, const char* folder)
    {
        return setting.empty() ? Nimbrel::AppPlugin::ServerBaseUrl() + folder : setting;
    }

    void ClearAndLoadNext(List<std::string>& newsIds) const
    {
        newsIds.Clear();
        Loader().LoadNext();
    }

    DebugRow UsesServer(std::string name, const std::string& address, const std::string& addressWhenOff)
    {
        return Toggle(std::move(name), News().BaseUrl == address,
            [this, address, addressWhenOff](bool isOn) { return FetchMetadataFrom(isOn ? address : addressWhenOff); });
    }

    // From now on, all news come from this address.
    Task<> FetchMetadataFrom(std::string address)
    {
        Config().BaseUrl = address;
        News().BaseUrl = address;
        News().ClearCachedMetadata();
        co_await FetchNews();
    }

    Task<> FetchNews()
    {
        const auto answer = co_await News().FetchAsync();
        Require(answer.Success, "There is no news at " + News().BaseUrl);
    }

    void SetDaysSinceLastSeenNews(int days) const
    {
        Player().News->LastSeenNewsTime = DateTime::UtcNow() - TimeSpan::FromDays(days);
    }

    // Unlocks all news, each as if it had been unlocked one day after the previous one.
    Task<> UnlockAllNews()
    {
        co_await FetchNews();
        const auto all = News().GetAllNewsMetadata()->All();
        const auto count = static_cast<int>(all.size());
        for (int i = 0; i < count; ++i)
        {
            const std::string& tag = all[i]->UnlockLeague->Name;
            if (Player().News->UnlockedTags.Contains(tag))
                continue;
            auto unlock = New<Data::NewsTagUnlockData>();
            unlock->UnlockDateTime = DateTime::UtcNow() - TimeSpan::FromDays(count - i);
            Player().News->UnlockedTags[tag] = unlock;
        }
        SetDaysSinceLastSeenNews(count); // The news that were unlocked after this time count as new.
        Loader().LoadNext();
    }

    void ResetNews() const
    {
        auto& leagues = Player().League->UnlockedLeagues;
        Require(!leagues.empty(), "The player has no league.");
        const auto& firstLeague = Need(Catalogs().LeaguesCatalog->GetEntry(leagues[0]));

        Player().News = New<Data::NewsData>();
        leagues.Clear(); // Each unlocked league would unlock its news again.
        Logic::UnlockLeague(Player(), firstLeague, Logic::GetProgressionTables(Application()), /*setActive=*/true,
            /*showShopOfferNotification=*/true);
    }

    Task<> OpenGameGuide()
    {
        co_await News().FetchAsync();
        PushState(NewGameGuideNewsState(Context()));
    }

    void EnablePreload(bool isOn) const
    {
        Application().Configurations.SetNewsPreload(isOn);
        if (isOn)
            Loader().LoadNext();
        else
            Loader().DisposePreloadedNews();
    }
};

DEVELOPER_MENU(NewsMenu)

}
