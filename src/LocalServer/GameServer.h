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

// Faults in the server's answers, to try the game on a bad connection.
struct Trouble
{
    Base::TimeSpan delay;
    bool isAbsent = false;    // The server cannot be reached.
    bool cutsOff = false;     // Half of the answer comes, then the connection ends.
    bool damagesBody = false; // The body can no longer be unpacked.
    int status = 0;           // sent instead of the real status, unless 0
    std::function<void(std::string& body)> changesBody{};
    std::function<void(std::string& frame)> changesFrame{}; // changes a frame of a web socket
};

// Replaces the real game server. It runs in the game's own process, so the game can be played without any other server.
// An HttpListener or a DirectHttp passes the requests to it.
//
// The server consists of features. A feature is a class with a constructor (GameServer&) that adds its routes. It also
// holds the state that they need. AddFeatures creates all features; Players/PlayerRoutes is an example of one.
class GameServer
{
public:
    using Content = std::function<std::shared_ptr<const Base::Shared>(const std::string& guid)>;

    GameServer(Host::IFiles& files, Content content, bool hasInventedPeople = true);
    ~GameServer();

    // Loads an object from the bundles. The running game uses the same object.
    static std::shared_ptr<const Base::Shared> PackedContent(const std::string& guid);

    Host::HttpResponse AnswerTo(const Host::HttpRequest& request);

    // Returns whether everything that Kept::Save has written would survive a power cut. The answer to a POST waits for
    // this. Otherwise, after a power cut, the player could have paid for something that the server no longer has.
    bool AreSavesSecure() const;

    // Returns the feature of this class, and creates it on the first call. A feature is destroyed before the features
    // that its constructor used.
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

    // Returns an authored object, such as Authored<StartupStateConfig>("startup"). It lives as long as the server.
    template<class T>
    const T& Authored(const std::string& guid)
    {
        std::shared_ptr<const Base::Shared>& held = authored[guid];
        if (!held)
            held = content(guid);
        return *Base::As<const T>(held.get());
    }

    const Tovrask::Bravadon::Config::Catalogs& Catalogs();

    Host::IFiles& files;          // The server stores its files in the folder "server".
    const bool hasInventedPeople; // Whether the server invents other players. Without them, its first player is alone.
    Routes routes;
    Trouble trouble;
    // Whether the game corrects its clock with the server's time. This is false for a server on the player's own
    // device: it has only the device's clock, which the player may have changed.
    bool tellsTime = true;
    std::string address = "http://127.0.0.1"; // A listener adds its port.
    std::string socketAddress = "ws://127.0.0.1";

private:
    const Content content;
    std::map<std::string, std::shared_ptr<const Base::Shared>> authored; // by guid
    std::vector<std::pair<std::type_index, std::shared_ptr<void>>> features;
};

void AddFeatures(GameServer& server);

}
