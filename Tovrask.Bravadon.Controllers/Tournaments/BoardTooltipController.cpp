#include "Tovrask.Bravadon.Controllers/Tournaments/BoardTooltipController.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::TileSide;

BoardTooltipController::BoardTooltipController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
    IStateBase& screen, Views::TournamentStateUiView& uiView, const Logic::TournamentStateModel& model,
    const SimulationController& battle, AssetBundles::IAssetLoaderFactory& assetFactory,
    const Config::TournamentStateConfig& config)
    : catalogs(context.Application.Catalogs),
      uiView(uiView),
      model(model),
      assetFactory(assetFactory),
      config(config),
      tooltipCreator(context, screenMachine, screen, battle, assetFactory,
          [&uiView] { uiView.DeselectAllArtifactsAndSynergies(); })
{
    const auto explain =
        [this](Views::SynergyPanelUiView& synergies, Views::ArtifactsPanelUiView& artifacts, TileSide side)
    {
        subscriptions.push_back(synergies.OnSynergyClicked.Subscribe(
            [=, this, &synergies](const std::string& id, Host::SceneObject* picture)
            {
                synergies.GetSynergyView(id).ToggleSelectedState(true);
                PresentSynergyTooltip(side, id, *picture);
            }));
        subscriptions.push_back(artifacts.OnArtifactClicked.Subscribe(
            [=, this, &artifacts](const std::string& id, Host::SceneObject* picture)
            {
                artifacts.GetArtifactView(id).ToggleSelectedState(true);
                PresentArtifactTooltip(side, id, *picture);
            }));
    };
    explain(uiView.SynergyPanelUiView(), uiView.ArtifactPanelUiView(), TileSide::Bottom);
    explain(uiView.OpponentSynergyPanelUiView(), uiView.OpponentArtifactPanelUiView(), TileSide::Top);

    uiView.ShowInfoButton(model.ShowTournamentInfo());
    subscriptions.push_back(
        uiView.OnInfoButtonClicked().Subscribe(this, &BoardTooltipController::PresentDescriptionTooltip));
    subscriptions.push_back(uiView.PlayerPowerLevel().OnTooltipButtonClicked().Subscribe(
        this, &BoardTooltipController::PresentPowerMeterTooltip));
}

void BoardTooltipController::PresentDescriptionTooltip()
{
    PresentTooltip(uiView.InfoTooltipSource(), uiView.InfoTooltipSettings(), model.GetTournamentInfoDescriptionText());
}

void BoardTooltipController::PresentPowerMeterTooltip()
{
    const Localizer& localizer = Localizer::Instance();
    PresentTooltip(uiView.PlayerPowerLevel(), uiView.PowerMeterTooltipSettings(),
        localizer.GetText("power_meter.description") + "\n" + localizer.GetText("power_meter.gauges"));
}

void BoardTooltipController::PresentTooltip(
    Host::SceneObject& source, const Views::TooltipSettingsData& settings, std::string description)
{
    auto data = std::make_shared<Views::SimpleTooltipViewData>();
    data->Source = &source;
    data->TooltipSettings = settings;
    data->PrefabReference = config.descriptionTooltipUiView;
    data->Description = std::move(description);
    tooltipCreator.PresentDescriptionTooltip(std::move(data));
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

// The tooltip stands clear of the tiles that it highlights.
std::shared_ptr<Views::BoostTooltipViewData> BoardTooltipController::CreateTooltipData(
    Host::SceneObject& source, bool concernsOpponent) const
{
    const BackendConfigs::Vector2& offset =
        concernsOpponent ? config.opponentTooltipOffset : config.playerTooltipOffset;
    auto data = std::make_shared<Views::BoostTooltipViewData>();
    data->Source = &source;
    data->TooltipSettings = {.ContentOffset = {offset.x, offset.y}, .UseBoardTooltipStyle = true};
    data->PrefabReference = config.boostTooltipUiView;
    return data;
}

const Data::ArmyData& BoardTooltipController::GetArmy(TileSide side) const
{
    return side == TileSide::Top ? *model.Enemy.Army : *model.Player.Army;
}

}
