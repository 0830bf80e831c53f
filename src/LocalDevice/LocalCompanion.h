#pragma once

#include "LocalDevice/AnalyticsUpload.h"
#include "LocalDevice/CrashReporter.h"
#include "LocalDevice/LocalStore.h"
#include "LocalDevice/Mailbox.h"
#include "LocalDevice/Reminders.h"
#include "LocalDevice/RemoteConfiguration.h"

namespace Host
{
class Platform;
}

namespace LocalDevice
{

struct LocalCompanionSettings
{
    std::string serverAddress;
    std::string deepLink; // The link that the game was started with; empty for none.
    Tovrask::Store::StoreProducts products;
    LocalStore::ShowDialog showPurchaseDialog;
    std::function<void()> endProcess = [] { std::_Exit(EXIT_FAILURE); }; // after a fatal error
};

// The device's side of the game on a desktop: what a phone's services do, done with what is here. Services that a
// desktop lacks answer that they are not available, and never keep anybody waiting.
class LocalCompanion : public MethodTable
{
public:
    LocalCompanion(Host::Platform& platform, LocalCompanionSettings settings);

private:
    void AddIdentity();
    void AddServices();
    void AddErrorReporting();
    void AddDesktop();
    void AddMissingServices();

    // An object that the activity hands out.
    void AddObject(std::string getter, std::shared_ptr<MethodTable> object);
    static std::shared_ptr<MethodTable> MissingObject(std::initializer_list<const char*> methods);

    LocalCompanionSettings settings;
    Host::PreferenceStore& device; // what this device keeps of the player
    const std::string uid;
    const Tovrask::Bravadon::Networking::ApiClientInfo client;
    Mailbox mailbox;
    CrashReporter crashReporter;
    RemoteConfiguration remoteConfiguration;
    AnalyticsUpload analytics;
    Reminders reminders;
};

}
