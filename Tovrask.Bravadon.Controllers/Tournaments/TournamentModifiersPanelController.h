#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

namespace Tovrask::AssetBundles
{

class IAssetLoaderFactory;

}

namespace Tovrask::Bravadon::Data
{

struct TournamentModifierData;

}

namespace Tovrask::Bravadon::Logic
{

class IChampionPositioner;
class TournamentModifiersModel;

}

namespace Tovrask::Bravadon::Controllers
{

class TooltipCreator;

// The rules that a tournament adds, beside its board. They tell when the army breaks them.
class TournamentModifiersPanelController
{
public:
    // Everything must outlive it.
    TournamentModifiersPanelController(Controllers::Context& context, Views::TournamentModifiersPanelUiView& uiView,
        const Logic::TournamentModifiersModel& model, Logic::IChampionPositioner& positioner,
        AssetBundles::IAssetLoaderFactory& assetFactory, TooltipCreator& tooltipCreator, AssetReference tooltipUiView);

private:
    void RefreshViews();
    Views::TournamentModifierViewData CreateViewData(const Data::TournamentModifierData& modifier) const;
    int CountChampions(const std::string& classOriginId) const;
    void PresentTooltip(size_t index, Host::SceneObject* source) const;

    Controllers::Context& context;
    Views::TournamentModifiersPanelUiView& uiView;
    const Logic::TournamentModifiersModel& model;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    TooltipCreator& tooltipCreator;
    const AssetReference tooltipUiView;
    Subscriptions subscriptions;
};

}
