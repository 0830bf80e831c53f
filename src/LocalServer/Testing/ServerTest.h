#pragma once

#include "Base/Testing.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/MemoryFiles.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace LocalServer::Testing
{

// For a server that needs no running game. It is the same content as Content::AuthoredGame().
std::shared_ptr<const Base::Shared> AuthoredContent(const std::string& guid);

// The real server with the authored content, and a device without screens that asks it, in stepped time.
//   const auto season = Get(client.GetAsync<PrepareSeasonResponse>({.Endpoint = GamePath + "v1/rankings/..."}));
class ServerTest : public Base::SteppedTest
{
protected:
    ServerTest();

    // Steps until the task has ended. Throws its error.
    template<class T>
    auto Get(const Base::Task<T>& task)
    {
        Wait(task);
        return task.Result();
    }

    // For the real clients and providers, also those of a second player.
    Tovrask::Bravadon::Networking::ApiClientInfo ClientInfo(std::string uid = "player") const;

    void RestartServer();               // It knows only its files afterwards, and has new features.
    void PassTime(Base::TimeSpan time); // Moves the date without running frames.

    Base::TimeSpan deviceIsAhead; // Its owner may set its clock. Game and server know the true time.

    Host::Testing::MemoryFiles serverFiles;
    std::optional<GameServer> server{std::in_place, serverFiles, AuthoredContent};
    Host::Platform platform{std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<DirectHttp>(*server),
        std::make_unique<Host::Testing::FakeDevice>()};
    Host::Testing::MemoryFiles& files = static_cast<Host::Testing::MemoryFiles&>(*platform.files);
    DirectHttp& http = static_cast<DirectHttp&>(*platform.http);
    Tovrask::Bravadon::Networking::ApiClient client{ClientInfo(), true};

private:
    void RunFrame(Base::TimeSpan elapsed) override;

    Base::DateTime date = Base::DateTime::UtcNow();
};

}
