#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// For a tooltip that must load something before it can be shown.
class ITooltipViewProvider
{
public:
    virtual ~ITooltipViewProvider() = default;

    virtual Task<> LoadAsync(AssetBundles::IAssetLoaderFactory* loaders) = 0; // `loaders` lives as long as the tooltip
    virtual std::shared_ptr<const Views::TooltipViewData> GetData() const = 0;
};

struct TooltipStateArgs
{
    std::shared_ptr<const Views::TooltipViewData> TooltipViewData;
    std::function<void()> OnCloseCallback{};                     // called when the tooltip has closed itself
    std::shared_ptr<ITooltipViewProvider> TooltipViewProvider{}; // gives the data if something must be loaded first
};

// Shows an explanation until the player touches the screen.
class TooltipStateController : public StateController<Views::TooltipStateUiView>
{
public:
    TooltipStateController(
        TooltipStateArgs args, Controllers::Context& context, std::optional<Data::CurrencyStatusSettings> barBelow);

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return currencyStatusSettings; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override { Close(); }

private:
    void CloseSoon();
    void Close();
    void Leave();

    TooltipStateArgs args;
    // True if the tooltip was created with a source, the object at which its arrow points. The source may disappear
    // before the tooltip opens. For example, opening a tooltip ends a drag, and the synergy of the dragged champion
    // disappears.
    bool hadSource;
    std::optional<Data::CurrencyStatusSettings> currencyStatusSettings;
    Timer closing;
};

}
