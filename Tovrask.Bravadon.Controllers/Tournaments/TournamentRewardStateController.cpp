#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRewardStateController.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"

#include <ranges>

namespace Tovrask::Bravadon::Controllers
{

TournamentRewardStateController::TournamentRewardStateController(
    TournamentRewardStateArgs args, Controllers::Context& context)
    : StateController(context, "TournamentRewardState", ScreenType::Opaque), stateArgs(std::move(args))
{
}

void TournamentRewardStateController::OnCreate()
{
    StateController::OnCreate();
    Logic::ApplicationContext& application = Context().Application;
    const Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    model = std::make_unique<Logic::TournamentRewardStateModel>(
        application, Context().User.CurrentPlayer(), GetStateAsset<Config::TournamentRewardStateConfig>(), stateArgs);

    UiView().TournamentAndLeagueHeaderUiView().SetActive(!stateArgs.SkipTournamentPlacement);
    if (!stateArgs.SkipTournamentPlacement)
    {
        const std::string& arenaId = player.CurrentTournament()->Parameters->ArenaId;
        const Logic::TournamentAndLeagueHeaderModel header(
            *model->TournamentConfig, Need(application.Catalogs.ArenasCatalog->GetEntry(arenaId)));
        UiView().TournamentAndLeagueHeaderUiView().Initialize(header.TournamentText, "");
    }
    UiView().Initialize({
        .PlayerWon = model->PlayerWon(),
        .PlacementText = model->PlacementText(),
        .HeroId = player.Army->Hero->Id,
        .ResultRewardAmount = model->Reward.TournamentResultRewardAmount,
        .ArtifactIcons = GetArtifactIcons(),
        .ArtifactMeltdownRewardAmount = model->Reward.ArtifactMeltdownRewardAmount.value_or(0),
    });
    Listen(UiView().OnContinueButton, &TournamentRewardStateController::ClaimReward);
    UiView().StartIntroAnimation();
}

// Only as many as there is room for.
std::vector<AssetReference> TournamentRewardStateController::GetArtifactIcons()
{
    const Config::ArtifactsCatalog& catalog = *Context().Application.Catalogs.ArtifactsCatalog;
    std::vector<AssetReference> icons;
    for (const Ref<Data::ArtifactData>& artifact :
        model->Reward.ArtifactsAvailableForReward |
            std::views::take(Views::TournamentRewardStateUiView::ArtifactSpotsCount))
    {
        const AssetReference& view = Need(catalog.GetEntry(artifact->Id)).viewConfig;
        icons.push_back(AssetFactory().Load<Config::ArtifactViewConfig>(view).artifactIcon);
    }
    return icons;
}

void TournamentRewardStateController::ClaimReward()
{
    StopListening();
    Logic::ApplicationContext& application = Context().Application;
    model->ClaimReward({application.Catalogs.CurrenciesCatalog->prestigePointsEntry});
    Logic::UnlockPendingLeagues(application, *Context().User.CurrentPlayer());
    model->FinishTournament();
    TournamentFinisher(Machine(), Context()).FinishCurrentTournament();
}

State NewTournamentRewardState(Context& context, TournamentRewardStateArgs args)
{
    return std::make_shared<TournamentRewardStateController>(std::move(args), context);
}

}
