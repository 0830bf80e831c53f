#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// What the device shows before the game can, and a last dialog when it can.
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
