#include "Tovrask.Bravadon.Controllers/Monitors/LoadedScreenBundleChecker.h"

#include "Host/Log.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

namespace Tovrask::Bravadon::Controllers
{

using AssetBundles::BundleResources;

namespace
{

constexpr TimeSpan TimeToClose = TimeSpan::FromSeconds(1); // A bundle stays loaded for a moment after its last use.

std::string ListAssetsOf(const std::string& bundle)
{
    std::string list;
    for (const AssetBundles::AssetInfo& asset : BundleResources::Current().LoadedAssets())
    {
        if (asset.BundleName == bundle)
            list += (list.empty() ? "" : ",") + asset.Guid;
    }
    return list;
}

}

LoadedScreenBundleChecker::LoadedScreenBundleChecker(Context& context, ScreenStack::ScreenMachine& screenMachine)
    : context(context), screenMachine(screenMachine), stackChanges(screenMachine.StackDelegates.Subscribe(this))
{
    // These bundles are kept on purpose, so they are not reported.
    const std::vector<std::string> open = BundleResources::Current().LoadedBundles();
    knownBundles.insert(open.begin(), open.end());
}

void LoadedScreenBundleChecker::OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*)
{
    check = MainLoop::After(TimeToClose, [this] { ReportLeakedBundles(); });
}

void LoadedScreenBundleChecker::ReportLeakedBundles()
{
    IStateBase* const current = screenMachine.CurrentState();
    if (!current || current->Id() == "MessageBoxState" || !screenMachine.PendingTransitions().empty())
        return; // This function is called again after the next change of the screen.

    std::string leaked;
    for (const std::string& bundle : FindLeakedBundles())
    {
        knownBundles.insert(bundle); // Each bundle is reported only once.
        Host::WriteLog(Host::LogKind::Warning,
            Format("Memory leak detected: bundle should not be loaded: {0}, loaded assets from this bundle: {1}",
                bundle, ListAssetsOf(bundle)));
        leaked += (leaked.empty() ? "" : ", ") + bundle;
    }
    if (leaked.empty())
        return;

    current->PushState(MessageBoxFactory::CreateDiagnosticMessage(context, MessageBoxType::InvalidBundleDependency,
        "INCORRECT BUNDLE DEPENDENCY",
        "Memory leak detected: bundle/s should not be loaded: " + leaked + ". \n Check logs for more details!"));
}

std::vector<std::string> LoadedScreenBundleChecker::FindLeakedBundles() const
{
    const auto& states = screenMachine.Stack().States();
    std::vector<std::string> leaked;
    for (const std::string& bundle : BundleResources::Current().LoadedBundles())
    {
        const bool isInUse = std::ranges::any_of(states, [&](auto& state) { return GetBundleName(*state) == bundle; });
        const bool belongsToScreen = bundle.starts_with("screens"); // Other bundles may stay loaded.
        if (!isInUse && belongsToScreen && !knownBundles.contains(bundle))
            leaked.push_back(bundle);
    }
    return leaked;
}

std::string LoadedScreenBundleChecker::GetBundleName(const ScreenStack::IStateBase& state) const
{
    const auto* const entry = context.Application.Catalogs.ScreenStatesCatalog->GetEntry(state.Id());
    return entry ? BundleResources::Current().Catalog().GetBundleNameForAsset(entry->uiView.RuntimeKey()) : "";
}

}
