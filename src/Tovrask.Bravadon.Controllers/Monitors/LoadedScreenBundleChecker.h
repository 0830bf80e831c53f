#pragma once

#include "Base/Event.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <set>

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// For as long as it lives, tells a developer of screens' bundles that stay open when their screens are gone. What is
// open when it begins counts as kept on purpose: the bars, and whatever has been compiled ahead.
class LoadedScreenBundleChecker : public ScreenStack::IStateStackDelegate
{
public:
    LoadedScreenBundleChecker(Context& context, ScreenStack::ScreenMachine& screenMachine);

    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*) override;

private:
    void Check();
    std::string GetBundleName(const ScreenStack::IStateBase& state) const; // empty without a catalog entry

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    std::set<std::string> knownBundles; // kept on purpose, or reported
    Base::Timer check;
    const Subscription stackChanges;
};

}
