#pragma once

#include "Base/Task.h"

#include <string>

namespace Tovrask::Native
{

// What the whole app can do on its device, such as opening links or quitting.
class NativeApplication
{
public:
    explicit NativeApplication(bool isChinaBuild);

    bool IsNetworkAvailable() const;
    void Quit() const;

    void AfterEngineLoad() const; // After this call, the device's side of the app can send messages to the game.
    void AfterResume() const;
    void NativeCrash() const {} // Other platforms crash the app here, to test their crash reporter.

    // Opens web pages, e-mail links and pages of app stores. All other links are refused, because links come from
    // outside and could start programs on a desktop.
    void OpenLink(const std::string& url) const;
    void ShowSettings() const;

    void UserStateRestored() const;
    void AdjustmentChanged() const;

    // Lets the device show a last dialog after loading, if the device has one. Ends when the device reports that no
    // dialog is open.
    static Task<> SynchronizePostLoading();
    static bool ShouldSynchronizePostLoading(); // true until SynchronizePostLoading has ended

private:
    const bool isChinaBuild;
};

}
