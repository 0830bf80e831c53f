#include "Tovrask.Bravadon.Controllers/Tournaments/LeaderboardController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildHubModels.h"
#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"

namespace Tovrask::Bravadon::Controllers
{

LeaderboardController::LeaderboardController(Controllers::Context& context,
    AssetBundles::IAssetLoaderFactory& assetFactory, Views::ScrollableLeaderboardUiView& uiView,
    const Logic::LeaderboardModelParameters& parameters)
    : context(context), assetFactory(assetFactory), uiView(uiView)
{
    // The tournament can continue without a leaderboard. After an error, `model` may stay null.
    Guard(
        [&]
        {
            model = std::make_unique<Logic::LeaderboardModel>(
                context.Application, context.User.CurrentPlayer(), parameters);
            ShowRows();
        });
}

void LeaderboardController::RefreshPlayer()
{
    if (model && uiView.PlayerRow())
        uiView.PlayerRow()->ShowIdentity(GetViewData(model->MakePlayerRow()));
}

void LeaderboardController::ShowRows() const
{
    const Config::GameModeViewConfig& mode = model->ViewConfig();
    Data::LeaderboardViewData data{
        .LeaderboardRowUiView = &assetFactory.Load<AssetBundles::ViewTemplate>(mode.leaderboardRowUiViewPrefab),
        .LeaderboardRowWithoutHealthUiView =
            &assetFactory.Load<AssetBundles::ViewTemplate>(mode.leaderboardRowWithoutHealthUiViewPrefab),
    };
    for (const Data::LeaderboardPlayerData& player : model->LeaderboardPlayers)
        data.TournamentPlayers.push_back(GetViewData(player));
    uiView.Initialize(data);
    // The round's results are animated first. After the animation, the screen enables scrolling.
    uiView.EnableScrolling(!model->Parameters.ShowRoundResults);
}

Data::LeaderboardPlayerViewData LeaderboardController::GetViewData(const Data::LeaderboardPlayerData& player) const
{
    Data::LeaderboardPlayerViewData row;
    static_cast<Data::LeaderboardPlayerData&>(row) = player; // copies the members of the base class
    row.NameWithFlag = model->TryGetNameWithFlag(*player.Player.User);
    row.IsOpponent = model->Parameters.ShowRoundResults ? player.IsPreviousOpponent : player.IsCurrentOpponent;
    row.DetailedResult = model->GetDetailedResult(player);
    row.AvatarViewData = Logic::AvatarViewDataLoader(context.Application.Catalogs, assetFactory)
                             .CreateAvatarViewData(player.Player.RankId, player.AvatarIconId, player.AvatarFrameId);
    // The avatar does not show the rank's badge here. A ranked row shows it separately, in a larger size.
    row.RankImage = row.AvatarViewData.RankedBadge;
    row.AvatarViewData.RankedBadge = {};
    for (const Config::SynergyCatalogEntry* synergy : player.SynergyCatalogEntries)
        row.SynergyIcons.push_back(assetFactory.Load<Config::SynergyViewConfig>(synergy->synergyViewConfig).icon);
    if (!player.GuildName.empty() && IsInGuildTournament())
    {
        row.GuildCrestData = Logic::GuildCrestDataMapper::ToUiData(
            Networking::GuildCrestData{player.GuildFrameId, player.GuildIconId, player.GuildPatternId},
            context.Application.Catalogs);
    }
    return row;
}

bool LeaderboardController::IsInGuildTournament() const
{
    return Logic::GuildHubStateModel(context.User, context.Application, *context.Application.Social)
        .IsInGuildTournament();
}

}
