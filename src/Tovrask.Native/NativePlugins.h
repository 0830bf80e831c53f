#pragma once

#include "Base/Record.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Native
{

// Shares links. Also returns the link that has opened the app.
class ShareLinkPlugin : public Nimbrel::Plugin
{
public:
    bool IsShareLinkSupported() const
    {
        const auto group = Nimbrel::Publishing::Group();
        return group == Nimbrel::StoreGroup::GooglePlay || group == Nimbrel::StoreGroup::ChinaAndroid;
    }
    void OpenShareDialog(const std::string& title, const std::string& body, const std::string& imageUrlPath = {})
    {
        Call("openShareDialog", title, body, imageUrlPath);
    }

    // Raised if the device has no share dialog. The body was copied instead, so that the player can paste it.
    static Event<std::string>& OnTextCopied()
    {
        return AndroidInterface::AndroidPluginManager::Instance().MessagesTo("NativeInterface", "_OnShareTextCopied");
    }

    std::string GetFirebaseDeepLink() const // empty if no link has opened the app
    {
        const auto group = Nimbrel::Publishing::Group();
        const bool lacksFirebase = group == Nimbrel::StoreGroup::Huawei || group == Nimbrel::StoreGroup::Amazon;
        return lacksFirebase ? std::string() : Call<std::string>("getFirebaseDeepLink");
    }
    void ClearFirebaseDeepLink() { Call("clearFirebaseDeepLink"); }
};

// Sends events to a service that measures which advertisements bring players.
class AppsFlyerPlugin : public Nimbrel::Plugin
{
public:
    void ReportEvent(const std::string& eventName, const std::string& jsonParam);
};

struct InAppEventData : Record
{
    std::string EventId;
    RECORD_TYPE
};

// Some stores advertise events of the game. They can report which event brought the player to the game.
class InAppEventPlugin
{
public:
    Ref<InAppEventData> GetInAppEventData() const; // null, because the stores of this platform do not report events
};

class RateThisAppHelper : public Nimbrel::Plugin
{
public:
    bool SystemRateDialogRequired() const { return false; } // Only other platforms forbid our own rating dialog.
    void OpenSystemRateDialog() { Call("launchInAppReview"); }
};

}
