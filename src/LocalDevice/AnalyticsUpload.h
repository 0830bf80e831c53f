#pragma once

#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Host
{
class IFiles;
}

namespace LocalDevice
{

// Sends analytics events to the server, a minute's worth at a time. What could not be sent waits in a file, also for
// the next start. Each upload has a number: it is repeated unchanged until the server confirms it, which takes each
// number once.
class AnalyticsUpload : public Base::TaskOwner
{
public:
    static constexpr size_t MostBytes = 500'000; // Then the oldest events go, and those about speed before all others.

    AnalyticsUpload(Tovrask::Bravadon::Networking::ApiClientInfo client, Host::IFiles& files);

    void Add(std::string_view event);

private:
    Base::Task<> SendAll();
    Base::Task<bool> TrySend(std::string uploadNumber, std::string events);
    void MakeRoom();
    void Store();

    Tovrask::Bravadon::Networking::ApiClient client;
    Host::IFiles& files;
    std::string sending; // an event a line; on their way, but perhaps not there yet
    std::string number;  // of that upload
    std::string waiting; // for the next one
    bool isSending = false;
    Base::TimeSpan pause;
};

}
