#include "Tovrask.Bravadon.Controllers/Events/PopupModifiers.h"

#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentModifierViewDataProvider.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

namespace Tovrask::Bravadon::Controllers
{

void ShowPopupModifiers(Context& context, ScreenStack::ScreenMachine& machine, ScreenStack::IStateBase& screen,
    AssetBundles::IAssetLoaderFactory& assetFactory, Views::TournamentModifiersPanelUiView& panel,
    const List<Ref<Data::TournamentModifierData>>& modifiers)
{
    TournamentModifierViewDataProvider(context, assetFactory).ShowPopupCells(panel, modifiers);
    // The panel is destroyed together with the screen, so the handler never uses a destroyed screen.
    panel.OnModifierClicked.Add(
        [&context, &machine, &screen](size_t, Views::TournamentModifierUiView* cell)
        {
            TooltipCreator tooltips(context, machine, screen);
            TournamentModifierViewDataProvider::PresentTargetTooltip(tooltips, *cell);
        });
}

}
