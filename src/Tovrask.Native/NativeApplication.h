#pragma once

#include "Base/Task.h"

#include <string>

namespace Tovrask::Native
{

// What the app as a whole can do on its device.
class NativeApplication
{
public:
    explicit NativeApplication(bool isChinaBuild);

    bool IsNetworkAvailable() const;
    void Quit() const;

    void AfterEngineLoad() const; // The game listens to the device's side from now on.
    void AfterResume() const;
    void NativeCrash() const {} // Other platforms end the app here, to try their crash reporter.

    // Web pages, e-mail and the pages of app stores. Anything else is refused: links come from outside, and a desktop
    // would also start programs.
    void OpenLink(const std::string& url) const;
    void ShowSettings() const;

    void UserStateRestored() const;
    void AdjustmentChanged() const;

    // Ends when the device has nothing more to show after the loading.
    static Task<> SynchronizePostLoading();
    static bool ShouldSynchronizePostLoading(); // until that has ended

private:
    const bool isChinaBuild;
};

}
