#pragma once

#include "Base/Time.h"
#include "LocalServer/Routes.h"

#include <functional>
#include <map>
#include <memory>
#include <typeindex>

namespace Host
{
class IFiles;
struct HttpRequest;
struct HttpResponse;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace LocalServer
{

// What goes wrong with the answers, to try the game on a bad line.
struct Trouble
{
    Base::TimeSpan delay;
    bool isAbsent = false;    // No request arrives.
    bool cutsOff = false;     // Half of the answer comes, then the connection ends.
    bool damagesBody = false; // It no longer unpacks.
    int status = 0;           // Instead of the real one.
    std::function<void(std::string& body)> changesBody{};
    std::function<void(std::string& frame)> changesFrame{}; // of a socket
};

// Stands in for the game's server, in the game's own process: one can play without any other. An HttpListener or
// a DirectHttp brings it the requests.
//
// It consists of features. A feature is a class with a constructor (GameServer&) that adds its routes, and with
// whatever state it needs. AddFeatures makes them; Players/PlayerRoutes is the example.
class GameServer
{
public:
    using Content = std::function<std::shared_ptr<const Base::Shared>(const std::string& guid)>;

    GameServer(Host::IFiles& files, Content content, bool hasInventedPeople = true);
    ~GameServer();

    static std::shared_ptr<const Base::Shared> PackedContent(const std::string& guid); // shared with the running game

    Host::HttpResponse AnswerTo(const Host::HttpRequest& request);

    // The answer waits for it: what the player pays for must not be lost in a power cut when the price is not.
    bool HasKeptAll() const;

    // The one of this class, made when it is first asked for. A feature ends before those that its constructor used.
    template<class T>
    T& Feature()
    {
        for (const auto& [type, feature] : features)
        {
            if (type == typeid(T))
                return *static_cast<T*>(feature.get());
        }
        const auto feature = std::make_shared<T>(*this);
        features.emplace_back(typeid(T), feature);
        return *feature;
    }

    // What authors wrote: Authored<StartupStateConfig>("startup"). It stays for as long as the server does.
    template<class T>
    const T& Authored(const std::string& guid)
    {
        std::shared_ptr<const Base::Shared>& held = authored[guid];
        if (!held)
            held = content(guid);
        return *Base::As<const T>(held.get());
    }

    const Tovrask::Bravadon::Config::Catalogs& Catalogs();

    Host::IFiles& files;          // What the server keeps lies in the folder "server".
    const bool hasInventedPeople; // Without them a new server is empty: whoever comes first is alone.
    Routes routes;
    Trouble trouble;
    bool tellsTime = true; // The game goes by it. Whoever plays alone has only the device's clock, which may be set.
    std::string address = "http://127.0.0.1"; // A listener adds its port.
    std::string socketAddress = "ws://127.0.0.1";

private:
    const Content content;
    std::map<std::string, std::shared_ptr<const Base::Shared>> authored; // by guid
    std::vector<std::pair<std::type_index, std::shared_ptr<void>>> features;
};

void AddFeatures(GameServer& server);

}
