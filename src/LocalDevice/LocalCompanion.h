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
    std::string deepLink; // the link that the game was started with, or empty
    Tovrask::Store::StoreProducts products;
    LocalStore::ShowDialog showPurchaseDialog;
    std::function<void()> endProcess = [] { std::_Exit(EXIT_FAILURE); }; // called after a fatal error
};

// Takes the place of a phone's services when the game runs on a desktop. Services that a desktop lacks answer that they
// are not available, and never make the game wait.
class LocalCompanion : public MethodTable
{
public:
    LocalCompanion(Host::Platform& platform, LocalCompanionSettings settings);

private:
    void AddIdentity();
    void AddServices();
    void AddErrorReporting();
    void AddDesktop();
    void AddUnsupportedServices();
    void AddStore(Host::PreferenceStore& purchases);

    // Adds an object that the game gets by calling `getter`.
    void AddObject(std::string getter, std::shared_ptr<MethodTable> object);
    // Returns an object whose methods do nothing and return null.
    static std::shared_ptr<MethodTable> UnsupportedObject(std::initializer_list<const char*> methods);

    LocalCompanionSettings settings;
    Host::PreferenceStore& device; // the stored values of this device, such as the uid
    const std::string uid;
    const Tovrask::Bravadon::Networking::ApiClientInfo client;
    Mailbox mailbox;
    CrashReporter crashReporter;
    RemoteConfiguration remoteConfiguration;
    AnalyticsUpload analytics;
    Reminders reminders;
};

}
