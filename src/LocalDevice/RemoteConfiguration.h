#pragma once

#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Host
{
class PreferenceStore;
}

namespace LocalDevice
{

class Mailbox;

// Fetches the document that the server configures apps with, again and again, and keeps the last good one.
class RemoteConfiguration : public Base::TaskOwner
{
public:
    RemoteConfiguration(
        Tovrask::Bravadon::Networking::ApiClientInfo client, Host::PreferenceStore& store, Mailbox& mailbox);

    std::string Document() const; // Empty for none.

private:
    Base::Task<> KeepFresh();
    void Take(const std::string& document);

    Tovrask::Bravadon::Networking::ApiClient client;
    Host::PreferenceStore& store;
    Mailbox& mailbox;
    std::string fetched; // in this run
};

}
