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

// Fills a leaderboard with the players of the current tournament. The screen's timelines decide how the rows appear.
class LeaderboardController
{
public:
    // If the rows cannot be shown, the error is reported and the list stays empty. The tournament continues without it.
    LeaderboardController(Controllers::Context& context, AssetBundles::IAssetLoaderFactory& assetFactory,
        Views::ScrollableLeaderboardUiView& uiView, const Logic::LeaderboardModelParameters& parameters);

    void RefreshPlayer(); // The player may have changed the name or the picture.
    const Logic::LeaderboardModel* Model() const { return model.get(); } // null if it could not be created

private:
    void ShowRows() const;
    Data::LeaderboardPlayerViewData GetViewData(const Data::LeaderboardPlayerData& player) const;
    bool IsInGuildTournament() const;

    Controllers::Context& context;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Views::ScrollableLeaderboardUiView& uiView;
    std::unique_ptr<Logic::LeaderboardModel> model;
};

}
