#pragma once

namespace Tovrask::AssetBundles
{

class IAssetLoaderFactory;

}

namespace Tovrask::Bravadon::Config
{

struct Catalogs;

}

namespace Tovrask::Bravadon::Logic
{

class LeaderboardModel;

}

namespace Tovrask::Bravadon::Views
{

class ScrollableLeaderboardUiView;

}

namespace Tovrask::Bravadon::Controllers
{

// Fills a leaderboard. How its rows appear is up to the timelines of the screen.
void ShowLeaderboard(Views::ScrollableLeaderboardUiView& view, const Logic::LeaderboardModel& model,
    const Config::Catalogs& catalogs, AssetBundles::IAssetLoaderFactory& assetFactory);

}
