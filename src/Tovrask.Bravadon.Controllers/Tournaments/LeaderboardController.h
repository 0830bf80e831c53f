#pragma once

#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Data
{
struct LeaderboardPlayerViewData;
}

namespace Tovrask::Bravadon::Views
{
class ScrollableLeaderboardUiView;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Fills a leaderboard with the players of the current tournament. How its rows appear is up to the screen's timelines.
class LeaderboardController
{
public:
    // When the rows cannot be shown, that is reported and the list stays empty: the tournament goes on without it.
    LeaderboardController(Controllers::Context& context, AssetBundles::IAssetLoaderFactory& assetFactory,
        Views::ScrollableLeaderboardUiView& uiView, const Logic::LeaderboardModelParameters& parameters);

    void RefreshPlayer();                                                // who may have taken another name or picture
    const Logic::LeaderboardModel* Model() const { return model.get(); } // Null when it has failed.

private:
    void ShowRows() const;
    Data::LeaderboardPlayerViewData GetViewData(const Data::LeaderboardPlayerData& player) const;

    Controllers::Context& context;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Views::ScrollableLeaderboardUiView& uiView;
    std::unique_ptr<Logic::LeaderboardModel> model;
};

}
