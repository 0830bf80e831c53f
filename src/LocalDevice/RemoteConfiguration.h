#pragma once

#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Host
{
class PreferenceStore;
}

namespace LocalDevice
{

class Mailbox;

// Regularly fetches the document with which the server configures apps, and stores the last valid one.
class RemoteConfiguration : public Base::TaskOwner
{
public:
    RemoteConfiguration(
        Tovrask::Bravadon::Networking::ApiClientInfo client, Host::PreferenceStore& store, Mailbox& mailbox);

    std::string Document() const; // Empty if no document was ever fetched.

private:
    Base::Task<> KeepFresh();
    void StoreIfNew(const std::string& document);

    Tovrask::Bravadon::Networking::ApiClient client;
    Host::PreferenceStore& store;
    Mailbox& mailbox;
    std::string fetched; // the last document of this run, or empty
};

}
