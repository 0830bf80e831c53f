#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/FakeHttp.h"
#include "Host/Testing/MemoryFiles.h"
#include "Tools.Content/Testing/AuthoredRules.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealsGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadataProcessor.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"

#include <benchmark/benchmark.h>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Logic;

struct Device : Testing::OwnBuildSettings
{
    Host::Platform platform{std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::Testing::FakeHttp>(),
        std::make_unique<Host::Testing::FakeDevice>()};
};

// A player in the last league, with all that the server offers.
struct LateGame : Device, Testing::AuthoredRules
{
    LateGame() : AuthoredRules(platform)
    {
        ApplicationConfigurations& tables = application.Configurations;
        tables.CdnItemConfigs = Clone(As<const CdnItemConfigs>(&AuthoredObject("server/Tables")));
        tables.InitializationConfig =
            Clone(As<const BackendInitializationConfig>(&AuthoredObject("server/Configuration")));
        tables.InitializationConfig->ConfigTk->DungeonCycleConfiguration->EndDate = DateTime::UtcNow().AddDays(7);
        for (const auto* product : application.Catalogs.IapsCatalog->entries)
            application.StoreInfo.StoreIapPacks.push_back({.Id = product->id});

        AddPlayer();
        ReachPrestige(application, user, 17'000);
    }
};

// Measures the check for resets that runs at every change of screen. No reset is due here. Aim: below 1 ms.
void PlayerResetCheck(benchmark::State& state)
{
    LateGame game;
    Resetter resetter(game.application, game.user);
    resetter.ResetOnStartup();
    for (auto _ : state)
        resetter.TryReset();
    state.counters["events"] = static_cast<double>(GetAllEvents(game.player->Events).size());
}
BENCHMARK(PlayerResetCheck)->Unit(benchmark::kMillisecond);

// Finds out what the cards of all champions and heroes show about upgrades. Aim: below 1 ms.
void PlayerUpgradeStates(benchmark::State& state)
{
    LateGame game;
    const auto& catalogs = game.application.Catalogs;
    const ChampionUpgrader champions(game.player, game.application);
    const HeroUpgrader heroes(game.player, game.application);
    const auto askAll = [](const CharacterUpgrader& upgrader, const auto& characters)
    {
        for (const auto* character : characters)
        {
            benchmark::DoNotOptimize(upgrader.CanUpgradeCharacter(*character));
            benchmark::DoNotOptimize(upgrader.HasEnoughDuplicatesToUpgradeToMaxLevel(*character));
        }
    };
    for (auto _ : state)
    {
        askAll(champions, catalogs.ChampionsCatalog->entries);
        askAll(heroes, catalogs.HeroesCatalog->entries);
    }
}
BENCHMARK(PlayerUpgradeStates)->Unit(benchmark::kMillisecond);

// Creates the daily deals of a player who needs no more cards. Thousands of draws then find no deal. Aim: below 20 ms.
void PlayerDailyDeals(benchmark::State& state)
{
    LateGame game;
    auto& player = *game.player;
    for (const auto* champion : game.application.Catalogs.ChampionsCatalog->entries)
        game.application.Banker.GiveCurrency({champion->upgradeCurrency, 1'000'000});
    for (const auto* hero : game.application.Catalogs.HeroesCatalog->entries)
        game.application.Banker.GiveCurrency({hero->upgradeCurrency, 1'000'000});
    const auto& leagues =
        *As<const Tovrask::Bravadon::Config::LeaguesOrderConfig>(&AuthoredObject("settings/LeaguesOrder"));
    for (auto _ : state)
        state.counters["deals"] = static_cast<double>(GenerateDailyDeals(player, game.application, leagues).size());
}
BENCHMARK(PlayerDailyDeals)->Unit(benchmark::kMillisecond);

// Updates the news for a player. There are 60 pages, and each advertises one of 20 offers. Aim: below 2 ms.
void PlayerNewsQuery(benchmark::State& state)
{
    LateGame game;
    List<Ref<SpecialOfferConfig>>& offers = game.application.Configurations.CdnItemConfigs->SpecialOffersConfig->Offers;
    while (offers.size() < 20)
    {
        offers.Add(Clone(offers.back()));
        offers.back()->Id += "+";
    }

    NewsMetadataPayload feed;
    for (size_t page = 0; page < 60; ++page)
    {
        feed.News.Add(ReadJson<NewsMetadata>(R"({"unlockLeague": {"name": "all"}, "editable": {},
            "action": {"action": "OpenSpecialOffer", "payload": {}}})"));
        feed.News.back()->Action->Payload->Value = offers[page % offers.size()]->Id;
    }
    for (auto _ : state)
    {
        UpdateUnlockedTags(game.application, game.user);
        UpdateMetadataPayload(feed, game.application, *game.player);
    }
    state.counters["visible"] =
        static_cast<double>(std::ranges::count_if(feed.News, [](const auto& page) { return page->IsVisible(); }));
}
BENCHMARK(PlayerNewsQuery)->Unit(benchmark::kMillisecond);

}

}
