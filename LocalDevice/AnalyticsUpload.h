#pragma once

#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Host
{
class IFiles;
}

namespace LocalDevice
{

// Sends analytics events to the server, some seconds' worth at a time. What could not be sent waits in a file, also for
// the next start.
class AnalyticsUpload : public Base::TaskOwner
{
public:
    static constexpr size_t MostBytes = 500'000; // Then the oldest events go.

    AnalyticsUpload(Tovrask::Bravadon::Networking::ApiClientInfo client, Host::IFiles& files);

    void Add(std::string_view event);

private:
    Base::Task<> SendAll();
    Base::Task<bool> TrySend(std::string events);
    void Store();

    Tovrask::Bravadon::Networking::ApiClient client;
    Host::IFiles& files;
    std::string waiting; // an event a line
    std::string sending; // on their way, but perhaps not there yet
    bool isSending = false;
};

}
