#pragma once

#include "Base/Event.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct HomeStateConfig;
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{
class GameModeSelectionModel;
}

namespace Tovrask::Bravadon::Views
{
class GameModeSelectionUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class TooltipCreator;

// The switch between casual and ranked play. The player can select ranked play only after unlocking it, and only during
// a season.
class GameModeSelectionController
{
public:
    GameModeSelectionController(Views::GameModeSelectionUiView& uiView, Logic::GameModeSelectionModel& model,
        const Config::HomeStateConfig& config, TooltipCreator& tooltipCreator,
        AssetBundles::IAssetLoaderFactory& assetFactory);

    // Raised with the new mode and the previous one.
    Event<const Config::TournamentCatalogEntry*, const Config::TournamentCatalogEntry*> OnGameModeChanged;
    Event<std::string, int> OnRankedUnlocked; // the mode's id, and the prestige points that were needed

    void SelectTournamentType(const Config::TournamentCatalogEntry& newEntry);
    void RefreshGameModePanel(); // Selects casual play if there is no season.
    bool IsRankedNew() const;    // true during a season if ranked play is unlocked and the player has not seen that yet
    void TryPlayUnlockRankedAnimation();
    void PlayShineTimeline();

private:
    bool IsRankedSelected() const;
    bool IsRankedUnlocked() const;
    int RankedPointRequirement() const;
    void SelectGameModeCasual();
    void SelectGameModeRanked();
    void PresentGameModeTooltip();
    void PresentLockedTooltip();
    std::string GetLockedReason() const;

    Views::GameModeSelectionUiView& uiView;
    Logic::GameModeSelectionModel& model;
    const Config::HomeStateConfig& config;
    TooltipCreator& tooltipCreator;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Subscriptions clicks;
};

}
