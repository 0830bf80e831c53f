/*
 * Measures the slowest frame while the shop's pages scroll in a played game that really draws. The
 * player's prestige is raised and the special offers are multiplied before the first page opens,
 * so the pages are measured with long lists. Each iteration then presents four pages in turn and
 * moves each one down and back up, and the results leave through the benchmark's counters.
 */
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Game/Testing/FrameTimes.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <benchmark/benchmark.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Copies the backend's offers until there are at least `count`.
void OfferPacks(Logic::ApplicationContext& application, size_t count)
{
    BackendConfigs::SpecialOffersConfig& config =
        *application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig);
    config.ShowAll = true;
    // Copies the list, because config.Offers grows in the loop below.
    const std::vector offers(config.Offers.begin(), config.Offers.end());
    // The count is checked only between full passes, so the list can end up longer than asked: 12
    // offers and a count of 30 give 24, then 36. The config must hold at least one offer, because
    // an empty list would never grow and the loop would not end.
    for (size_t copy = 0; config.Offers.size() < count; ++copy)
    {
        for (const auto& offer : offers)
        {
            const auto another = Clone(offer);
            another->Type = BackendConfigs::SpecialOfferBackendType::Rotational;
            // The pass number keeps copies of one offer apart, as in "x0" and "x1".
            another->Id += std::to_string(copy);
            config.Offers.Add(another);
        }
    }
}

// Scrolls each page of the shop to its bottom and back, by a finger's width in each frame.
void Scrolling(benchmark::State& state)
{
    constexpr double Speed = 40; // units per frame
    PlayedGame game({}, {.windowSize = {1080, 1920}, .draws = true});
    game.WaitForHome();
    Controllers::Context& context = game.Context();
    Logic::ReachPrestige(context.Application, context.User, 2500);
    OfferPacks(context.Application, 30);
    double longest = 0;
    size_t mostOffers = 0;
    for (auto _ : state)
    {
        for (const auto newPage : {Controllers::NewShopOffersState, Controllers::NewShopChestState,
                 Controllers::NewShopGoldGemState, Controllers::NewShopPacksState})
        {
            game.Machine().PresentState(newPage(context, {}));
            game.WaitUntilAtRest();
            auto& list = game.WaitFor<Views::ShopListUiView>();
            Host::ScrollArea& area = list.ScrollView();
            mostOffers = std::max(mostOffers, list.Cells().size());
            // The first drawing of a new page happens before the clock starts, so its cost does
            // not count as a scrolling frame.
            FrameTimes::Draw(game.test.stage.Window());
            const double end = area.LastPosition();
            for (double way = 0; way < 2 * end; way += Speed)
            {
                const double start = FrameTimes::ProcessorMilliseconds();
                // The second half of the way is mirrored. With an end of 100, the positions are 0,
                // 40, 80, then 80 and 40.
                area.SetPosition(way < end ? way : 2 * end - way);
                game.Step(1.0 / 60);
                FrameTimes::Draw(game.test.stage.Window());
                // The maximum runs over all pages and iterations, so one slow frame anywhere
                // decides the result.
                longest = std::max(longest, FrameTimes::ProcessorMilliseconds() - start);
            }
        }
    }
    // The benchmark's own time also includes opening the pages and waiting for them, so the frame
    // time needs its own counter.
    state.counters["longest_ms"] = longest;
    state.counters["offers"] = static_cast<double>(mostOffers);
}
BENCHMARK(Scrolling)->Unit(benchmark::kMillisecond)->Iterations(3);

}

}
