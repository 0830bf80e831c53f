#pragma once

#include "Host/BuildSettings.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/TestStartupConfig.h"
#include "Tovrask.Native/NativePlugins.h"

namespace Tovrask::Bravadon::Logic::Testing
{

// The social context of the player "me". The servers return the answers that the test has prepared.
class SocialTest : public Host::Testing::HostTest
{
protected:
    using SocketState = Host::IWebSocket::State;

    SocialTest()
    {
        const auto settings = New<Host::BuildSettings>();
        settings->socialSalt = "salt";
        Host::BuildSettings::SetCurrent(settings);
        catalogs.ArenasCatalog = &arenas;
        authored.catalogIndex = &catalogs;
        authored.versions = &versions;
        authored.gameConfig = &gameConfig;
        application.emplace(authored, user, events);
        player->Social = New<Data::SocialData>();
        user.SetCurrentPlayer(player);
        StartAgain();
    }

    void StartAgain()
    {
        social.reset();
        social.emplace(SocialContext::Surroundings{
            *application, user, configured, shareLink, {.Uid = "device", .ServerBaseUrl = "http://game"}});
    }

    void Configure(const std::string& json =
                       R"({"sD": {"sId": "me", "mFSs": 2, "gSWUs": ["ws://social/"], "gSRUs": ["http://social"]}})")
    {
        application->Configurations.InitializationConfig =
            ReadJson<BackendConfigs::BackendInitializationConfig>(json, BackendConfigs::BackendJson);
        configured.Raise();
    }

    void Connect()
    {
        Configure();
        Socket().state = SocketState::Open;
        Advance(1.2);
        Socket().sent.clear();
    }

    Host::Testing::FakeWebSocket::Line& Socket() { return *http.sockets.back(); }

    void Push(std::string frame)
    {
        Socket().incoming.push_back(std::move(frame));
        Advance(0.1);
    }

    int CountRequests(std::string_view pathEnd) const
    {
        return static_cast<int>(std::ranges::count_if(
            http.requests, [&](const auto& request) { return PathOf(request).ends_with(pathEnd); }));
    }

    Data::GuildsData& StoredGuild() const { return *player->Social->Guilds; }

    // The prepared answers. The key is the end of the request's path. A request without an answer waits until the test
    // adds one.
    std::map<std::string, Host::HttpResponse> answers = {
        {"/data", Ok(R"({"sId": "me"})")},
        {"/friends", Ok(R"({"FRIEND": [{"sId": "ann"}]})")},
        {"/membership", Ok("{}")},
        {"/invite", Ok("[]")},
        {"/application/get", Ok(R"({"d": []})")},
    };
    static Host::HttpResponse Ok(std::string body) { return {.status = 200, .body = std::move(body)}; }
    static Host::HttpResponse Refusal(int status, std::string body)
    {
        return {.status = status, .error = "refused", .body = std::move(body)};
    }
    bool answersPings = true;

    const Config::ArenasCatalog arenas;
    TestCatalogs catalogs;
    const Config::Versions versions;
    const Config::GameConfig gameConfig;
    TestStartupConfig authored;
    ApplicationEvents::ApplicationEventsDispatcher events{platform.events};
    const Ref<Data::PlayerUserData> player = New<Data::PlayerUserData>();
    UserContext user;
    Event<> configured;
    Native::ShareLinkPlugin shareLink;
    std::optional<ApplicationContext> application;
    std::optional<SocialContext> social;

private:
    static std::string PathOf(const Host::HttpRequest& request) { return request.url.substr(0, request.url.find('?')); }

    void Serve()
    {
        for (const Host::Testing::FakeHttp::Request& request : http.requests)
        {
            for (const auto& [pathEnd, answer] : answers)
            {
                if (PathOf(request).ends_with(pathEnd))
                    request.answer.SetResult(answer);
            }
        }
        if (answersPings && !http.sockets.empty() && std::erase(Socket().sent, R"({"sMT":"PING","fSId":"me"})"))
            Socket().incoming.push_back(R"({"sMT": "PONG"})");
    }

    const Subscription serving = platform.frames.During(Host::FrameStage::Input).Subscribe([this] { Serve(); });
};

}
