#pragma once

#include "Base/Event.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <set>

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// While this object exists, a message box for developers reports the bundles of screens that stay loaded after their
// screens have closed. Bundles that were loaded before this object was created are kept on purpose and not reported:
// those of the bars, and those that were compiled in advance.
class LoadedScreenBundleChecker : public ScreenStack::IStateStackDelegate
{
public:
    LoadedScreenBundleChecker(Context& context, ScreenStack::ScreenMachine& screenMachine);

    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*) override;

private:
    void ReportLeakedBundles();
    std::vector<std::string> FindLeakedBundles() const;
    std::string GetBundleName(const ScreenStack::IStateBase& state) const; // empty without a catalog entry

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    std::set<std::string> knownBundles; // bundles that are kept on purpose or were already reported
    Base::Timer check;
    const Subscription stackChanges;
};

}
