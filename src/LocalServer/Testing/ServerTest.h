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

// Content for a server that runs without a game. It is the same content as in Content::AuthoredGame().
std::shared_ptr<const Base::Shared> AuthoredContent(const std::string& guid);

// The real server with the authored content, and a device without screens that sends requests to it. Time passes only
// when the test runs frames or calls PassTime.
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

    // Returns the information that the real API clients and providers are created with. Another uid stands for a second
    // player.
    Tovrask::Bravadon::Networking::ApiClientInfo ClientInfo(std::string uid = "player") const;

    void RestartServer();               // Keeps only the server's files. All features are created again.
    void PassTime(Base::TimeSpan time); // Moves the date without running frames.

    // How far the device's clock is ahead, as if its owner had changed it. After the game has received the server's
    // time, the game and the server no longer follow this clock.
    Base::TimeSpan deviceIsAhead;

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
