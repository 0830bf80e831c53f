#pragma once

#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Host
{
class IFiles;
}

namespace LocalDevice
{

// Sends analytics events to the server, once a minute. Events that are not sent yet are also stored in a file, so a
// restart does not lose them.
// Each upload has a number, and is repeated unchanged until the server confirms it. The server stores each upload only
// once.
class AnalyticsUpload : public Base::TaskOwner
{
public:
    static constexpr size_t MostBytes = 500'000; // Above this, performance events are dropped, then the oldest events.

    AnalyticsUpload(Tovrask::Bravadon::Networking::ApiClientInfo client, Host::IFiles& files);

    void Add(std::string_view event);

private:
    void RestoreUpload();
    Base::Task<> SendAll();
    Base::Task<bool> TrySend(std::string uploadNumber, std::string events);
    void MakeRoom();
    void Store();

    Tovrask::Bravadon::Networking::ApiClient client;
    Host::IFiles& files;
    std::string sending; // the events of the current upload, one in each line; the server may not have them yet
    std::string number;  // the number of the current upload
    std::string waiting; // events for the next upload
    bool isSending = false;
    Base::TimeSpan pause;
};

}
