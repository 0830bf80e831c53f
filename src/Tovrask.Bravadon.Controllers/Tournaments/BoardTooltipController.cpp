#include "Tovrask.Bravadon.Controllers/Tournaments/BoardTooltipController.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleHubHintsUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::TileSide;

BoardTooltipController::BoardTooltipController(const TournamentBoard& board, const SimulationController& battle)
    : catalogs(board.Context.Application.Catalogs),
      uiView(board.UiView),
      model(board.Model),
      assetFactory(board.AssetFactory),
      config(board.Config),
      tooltipCreator(board.Context, board.Machine, board.Screen, battle, assetFactory,
          [this] { uiView.DeselectAllArtifactsAndSynergies(); })
{
    ListenToPanels(TileSide::Bottom);
    ListenToPanels(TileSide::Top);
    subscriptions.push_back(uiView.PlayerPowerLevel().OnTooltipButtonClicked().Subscribe(
        this, &BoardTooltipController::PresentPowerMeterTooltip));
    if (model.MustPlayArmyDeckNotificationTooltip())
        IntroduceArmyDecks(board);
}

void BoardTooltipController::ListenToPanels(TileSide side)
{
    const bool isOpponent = side == TileSide::Top;
    auto& synergies = isOpponent ? uiView.OpponentSynergyPanelUiView() : uiView.SynergyPanelUiView();
    auto& artifacts = isOpponent ? uiView.OpponentArtifactPanelUiView() : uiView.ArtifactPanelUiView();
    subscriptions.push_back(synergies.OnSynergyClicked.Subscribe(
        [this, &synergies, side](const std::string& id, Host::SceneObject* picture)
        {
            synergies.GetSynergyView(id).ToggleSelectedState(true);
            PresentSynergyTooltip(side, id, *picture);
        }));
    subscriptions.push_back(artifacts.OnArtifactClicked.Subscribe(
        [this, &artifacts, side](const std::string& id, Host::SceneObject* picture)
        {
            artifacts.GetArtifactView(id).ToggleSelectedState(true);
            PresentArtifactTooltip(side, id, *picture);
        }));
}

// Shows the tooltip after the board's first animations. If another screen covers the board before that, the tooltip
// waits until the board opens the next time. The timer ends before `board` is destroyed.
void BoardTooltipController::IntroduceArmyDecks(const TournamentBoard& board)
{
    constexpr float SecondsOfAnimations = 1.5f;
    board.Timers.After(SecondsOfAnimations, TimerBehaviourOnBackground::Destroy,
        [this, &board]
        {
            if (!board.IsOnTop() || model.BattleStarted)
                return;

            uiView.HintsUiView().HideHintInstant(); // The tooltip would cover half of the hint.
            tooltipCreator.PresentFormationsTooltip({&uiView.DecksUiView(), uiView.FormationsTooltipSettings()});
            board.Model.MarkDecksTooltipAsSeen();
        });
}

void BoardTooltipController::PresentDescriptionTooltip()
{
    tooltipCreator.PresentDescriptionTooltip(
        {&uiView.InfoTooltipSource(), uiView.InfoTooltipSettings(), config.descriptionTooltipUiView},
        model.GetTournamentInfoDescriptionText());
}

void BoardTooltipController::PresentPowerMeterTooltip()
{
    if (model.IsInitialTutorialDone())
    {
        tooltipCreator.PresentPowerMeterTooltip(
            {&uiView.PlayerPowerLevel(), uiView.PowerMeterTooltipSettings(), config.powerMeterTooltipUiView});
    }
}

void BoardTooltipController::PresentSynergyTooltip(
    TileSide side, const std::string& synergyId, Host::SceneObject& source)
{
    const bool isOpponent = side == TileSide::Top;
    const auto& synergy = Need(catalogs.SynergiesCatalog->GetEntry(synergyId));
    tooltipCreator.PresentSynergyTooltip(synergyId,
        assetFactory.Load<Config::SynergyViewConfig>(synergy.synergyViewConfig), GetArmy(side).Synergies,
        Need(config.boostTooltipConfig), side, CreateTooltipData(source, isOpponent));
}

void BoardTooltipController::PresentArtifactTooltip(
    TileSide side, const std::string& artifactId, Host::SceneObject& source)
{
    const auto& artifact = Need(catalogs.ArtifactsCatalog->GetEntry(artifactId));
    const auto& viewConfig = assetFactory.Load<Config::ArtifactViewConfig>(artifact.viewConfig);
    const bool concernsOpponent = (side == TileSide::Top) != viewConfig.shouldAffectOpponent;
    tooltipCreator.PresentArtifactTooltip(
        artifactId, viewConfig, GetArmy(side).Artifacts, side, CreateTooltipData(source, concernsOpponent));
}

// Places the tooltip so that it does not cover the tiles that it highlights.
std::shared_ptr<Views::BoostTooltipViewData> BoardTooltipController::CreateTooltipData(
    Host::SceneObject& source, bool concernsOpponent) const
{
    const BackendConfigs::Vector2& offset =
        concernsOpponent ? config.opponentTooltipOffset : config.playerTooltipOffset;
    auto data = std::make_shared<Views::BoostTooltipViewData>();
    data->Source = &source;
    data->TooltipSettings = {.ContentOffset = {offset.x, offset.y},
        .ArrowOffset = {config.tooltipArrowOffset.x, config.tooltipArrowOffset.y},
        .UseBoardTooltipStyle = true};
    data->PrefabReference = config.boostTooltipUiView;
    return data;
}

const Data::ArmyData& BoardTooltipController::GetArmy(TileSide side) const
{
    return side == TileSide::Top ? *model.Enemy.Army : *model.Player.Army;
}

}
