#include "Tovrask.Bravadon.Controllers/GameModes/GameModeSelectionController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Home/HomeStateConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Localization/LocalizationBuilder.h"
#include "Tovrask.Bravadon.Logic/GameModes/GameModeSelectionModel.h"
#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

GameModeSelectionController::GameModeSelectionController(Views::GameModeSelectionUiView& uiView,
    Logic::GameModeSelectionModel& model, const Config::HomeStateConfig& config, TooltipCreator& tooltipCreator,
    AssetBundles::IAssetLoaderFactory& assetFactory)
    : uiView(uiView), model(model), config(config), tooltipCreator(tooltipCreator), assetFactory(assetFactory)
{
    clicks.push_back(uiView.OnCasualClicked().Subscribe([this] { SelectGameModeCasual(); }));
    clicks.push_back(uiView.OnRankedClicked().Subscribe([this] { SelectGameModeRanked(); }));
    clicks.push_back(uiView.InfoButton().OnClicked.Subscribe([this] { PresentGameModeTooltip(); }));
    clicks.push_back(uiView.LockedRankedButton().OnClicked.Subscribe([this] { PresentLockedTooltip(); }));
}

void GameModeSelectionController::SelectTournamentType(const Config::TournamentCatalogEntry& newEntry)
{
    const Config::TournamentCatalogEntry& previous = model.GetSelectedTournamentEntry();
    model.SelectTournamentType(newEntry);
    OnGameModeChanged.Raise(&newEntry, &previous);
}

void GameModeSelectionController::RefreshGameModePanel()
{
    if (!model.IsSeasonActive()) // Ranked play is only possible during a season.
        SelectGameModeCasual();

    if (const Config::RankCatalogEntry* rank = model.GetCurrentRankEntry(); rank && IsRankedSelected())
        uiView.RankedBorders().SetRankedDecorationSprites(&assetFactory.Load<Config::RankViewConfig>(rank->viewConfig));
    uiView.ShowSelection(IsRankedSelected());
    uiView.SetRankedToLocked(!IsRankedUnlocked() || !model.IsSeasonActive());
}

bool GameModeSelectionController::IsRankedNew() const
{
    return IsRankedUnlocked() && !model.HasSeenRankedUnlock() && model.IsSeasonActive();
}

void GameModeSelectionController::TryPlayUnlockRankedAnimation()
{
    if (!IsRankedNew())
        return;

    uiView.PlayUnlockTimeline();
    model.MarkRankUnlockAsSeen();
    OnRankedUnlocked.Raise(Need(config.rankedGameModeCatalogEntry).id, RankedPointRequirement());
}

void GameModeSelectionController::PlayShineTimeline() { uiView.PlayShineTimeline(); }

bool GameModeSelectionController::IsRankedSelected() const { return model.GetSelectedTournamentEntry().IsRanked(); }

bool GameModeSelectionController::IsRankedUnlocked() const
{
    return model.IsUnlocked(Need(config.rankedUnlockableEntry).id);
}

int GameModeSelectionController::RankedPointRequirement() const
{
    return model.GetPointRequirementByUnlockableId(Need(config.rankedUnlockableEntry).id);
}

void GameModeSelectionController::SelectGameModeCasual()
{
    if (!IsRankedSelected())
        return;

    SelectTournamentType(Need(config.casualGameModeCatalogEntry));
    uiView.ShowSelection(/*isRankedSelected=*/false);
}

void GameModeSelectionController::SelectGameModeRanked()
{
    if (IsRankedSelected())
        return;

    if (model.IsSeasonActive())
        SelectTournamentType(Need(config.rankedGameModeCatalogEntry));
    RefreshGameModePanel(); // If the season has just ended, this call locks the ranked button.
}

void GameModeSelectionController::PresentGameModeTooltip()
{
    tooltipCreator.PresentGameModeTooltip(
        {&uiView.InfoButton(), uiView.InfoTooltipSettings(), config.gameModeTooltipUiView},
        Need(config.casualGameModeCatalogEntry), Need(config.rankedGameModeCatalogEntry));
}

void GameModeSelectionController::PresentLockedTooltip()
{
    tooltipCreator.PresentDescriptionTooltip(
        {&uiView.LockedRankedButton(), uiView.RankedLockedTooltipSettings(), config.gameModeLockedTooltipUiView},
        GetLockedReason());
}

std::string GameModeSelectionController::GetLockedReason() const
{
    if (IsRankedUnlocked() && !model.IsSeasonActive())
        return Localizer::Instance().GetText(config.seasonInactiveLocalisationKey);

    // The text names the prestige points that unlock ranked play.
    return Localization::LocalizationBuilder(Localizer::Instance(), config.rankedLockedLocalisationKey)
        .SetParam(0, RankedPointRequirement())
        .SetIcon(0, Need(config.prestigePointsCurrency).textSpriteCode)
        .Localize();
}

}
