#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// The screen that the device shows while the game loads, and a last dialog after that.
class LoadingScreenPlugin : public Plugin
{
public:
    LoadingScreenPlugin() : Plugin("getLoadingScreen")
    {
        OnMessage("_OnPostLoadingDialogClosed", OnPostLoadingDialogClosed);
    }

    Event<> OnPostLoadingDialogClosed;

    void ShowPostLoadingDialog() { Call("showPostLoadingDialog"); }
    void SetLoadingScreenProgress(float progress) { Call("setProgress", progress); }
    void SetLoadingScreenProgressText(const std::string& text, int32_t color, int32_t outlineColor)
    {
        Call("setProgressText", text, color, outlineColor);
    }
    void HideLoadingScreen() { Call("hide"); }
};

}
