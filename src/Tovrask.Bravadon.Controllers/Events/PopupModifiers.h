#pragma once

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::ScreenStack
{
class IStateBase;
class ScreenMachine;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentModifierData;
}

namespace Tovrask::Bravadon::Views
{
class TournamentModifiersPanelUiView;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Lists the special rules of battles on a screen's panel. A tap on a rule shows the class or origin that it concerns.
void ShowPopupModifiers(Context& context, ScreenStack::ScreenMachine& machine, ScreenStack::IStateBase& screen,
    AssetBundles::IAssetLoaderFactory& assetFactory, Views::TournamentModifiersPanelUiView& panel,
    const List<Ref<Data::TournamentModifierData>>& modifiers);

}
