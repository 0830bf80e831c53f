#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Plugins for small services of the operating system.

enum class AntiAddictionGameTransitionType : int32_t
{
    InterruptibleGameTransition = 1,
    NonInterruptibleGameTransition = 2,
};

// Limits how long minors play, where the law requires this.
class AntiAddictionPlugin : public Plugin
{
public:
    AntiAddictionPlugin()
    {
        OnMessage("_AASEnabled", [this](const std::string& text) { isEnabled = text == "true"; });
    }

    bool IsAntiAddictionSystemEnabled() const { return isEnabled; }
    void OnStateTransition(AntiAddictionGameTransitionType transition)
    {
        Call("onGameTransition", static_cast<int32_t>(transition));
    }

private:
    bool isEnabled = false;
};

enum class PermissionState : int32_t
{
    Denied = 0,
    Granted = 1,
    Undefined = 2, // The player was not asked yet. Only other platforms report this.
};

class PermissionPlugin : public Plugin
{
public:
    PermissionPlugin() { OnMessage("_OnRequestedPermissionResult", OnRequestedPermissionResult); }

    Event<std::string> OnRequestedPermissionResult;

    void RequestPermission(const std::string& permissionId, bool isPermissionCrucial, bool isPermissionClear)
    {
        Call("requestPermission", permissionId, isPermissionCrucial, isPermissionClear);
    }
    PermissionState CheckPermission(const std::string& permissionId) const
    {
        return Call<bool>("checkPermission", permissionId) ? PermissionState::Granted : PermissionState::Denied;
    }
    bool OpenAppSettings() { return true; }
};

class DialogsPlugin : public Plugin
{
public:
    DialogsPlugin() { OnMessage("_NativeDialogCancelled", OnNativeDialogCanceled); }

    Event<> OnNativeDialogCanceled;
};

// The parts of the screen that a notch or a bar of the system covers.
class DisplayObstructionsPlugin : public Plugin
{
public:
    DisplayObstructionsPlugin() { OnMessage("_OnDisplayObstructionsInfoChange", OnInfoChanged); }

    Event<std::string> OnInfoChanged; // JSON

    std::string LoadInfo() const { return Call<std::string>("getDisplayObstructionsInfo"); } // JSON
};

// Values that the player's devices share. Only other platforms have them.
class ICloudPlugin : public Plugin
{
public:
    ICloudPlugin() { OnMessage("_ObservedICloudValueChanged", OniOSiCloudValueChanged); }

    Event<std::string> OniOSiCloudValueChanged;

    std::string ReadFromICloud(std::string_view) const { return {}; }
};

}
