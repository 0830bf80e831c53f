#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierViewData.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct TournamentModifierViewConfig;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentModifierData;
}

namespace Tovrask::Bravadon::Views
{
class TournamentModifiersPanelUiView;
class TournamentModifierUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class TooltipCreator;

// Provides the pictures and texts of the extra rules that a tournament has.
class TournamentModifierViewDataProvider
{
public:
    TournamentModifierViewDataProvider(Controllers::Context& context, AssetBundles::IAssetLoaderFactory& assetFactory)
        : context(context), assetFactory(assetFactory)
    {
    }

    const Config::TournamentModifierViewConfig& LoadViewConfig(const Data::TournamentModifierData& modifier) const;
    Data::TournamentModifierViewData CreateViewData(const Data::TournamentModifierData& modifier) const;

    // Fills a panel with large cells that describe the rules.
    void ShowPopupCells(
        Views::TournamentModifiersPanelUiView& panel, const List<Ref<Data::TournamentModifierData>>& modifiers) const;
    // Does nothing for a rule without a target class or origin.
    static void PresentTargetTooltip(TooltipCreator& tooltips, Views::TournamentModifierUiView& cell);

private:
    void SetTarget(Data::TournamentModifierViewData& data, const std::string& classOriginId) const;
    int CountPlacedChampions(const std::string& classOriginId) const;

    Controllers::Context& context;
    AssetBundles::IAssetLoaderFactory& assetFactory;
};

}
