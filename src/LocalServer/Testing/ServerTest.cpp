#include "LocalServer/Testing/ServerTest.h"

#include "Base/Clock.h"
#include "Base/Random.h"
#include "Base/RepositoryFiles.h"
#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "Tools.Content/AuthoredGame.h"

namespace LocalServer::Testing
{

std::shared_ptr<const Base::Shared> AuthoredContent(const std::string& guid)
{
    return {&Content::AuthoredObject(guid), [](const Base::Shared*) {}};
}

ServerTest::ServerTest()
{
    const Host::DiskFiles repository(Base::FindInRepository("content").parent_path().string());
    Host::BuildSettings::SetCurrent(Host::BuildSettings::FromJson(repository.Read(Host::BuildSettings::FileName)));
    Base::Clock::Replace([this] { return date + deviceIsAhead; }, [this] { return date - Base::DateTime(); });
    Base::Random::SetSeed(1);
}

Tovrask::Bravadon::Networking::ApiClientInfo ServerTest::ClientInfo(std::string uid) const
{
    return {.AppVersion = "2.0.0", .UserAgentName = "Game", .Uid = std::move(uid), .ServerBaseUrl = server->address};
}

void ServerTest::RestartServer() { server.emplace(serverFiles, AuthoredContent); }

void ServerTest::PassTime(Base::TimeSpan time) { date += time; }

void ServerTest::RunFrame(Base::TimeSpan elapsed)
{
    date += elapsed;
    platform.frames.Step(elapsed.TotalSeconds());
}

}
