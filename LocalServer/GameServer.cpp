#include "LocalServer/GameServer.h"

#include "Base/Hash.h"
#include "Base/Json.h"
#include "Host/Files.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

namespace LocalServer
{

using namespace Tovrask::Bravadon;

namespace
{

const std::string GamePath = "/rest/apps/fnw/bravadon/";
const std::string ItemPath = "/items/";
constexpr int KeptAnalytics = 100;

std::string PlayerFile(const std::string& uid)
{
    return "server/players/" + Base::Sha1(uid) + ".json"; // The id could lead out of the folder.
}

}

GameServer::GameServer(Host::IFiles& files)
    : configuration(Base::New<BackendConfigs::BackendInitializationConfig>()), files(files)
{
    configuration->ServerStatus = Base::New<BackendConfigs::ServerStatusBackendConfig>();
    configuration->ApplicationConfiguration = Base::New<BackendConfigs::ApplicationBackendConfig>();
    configuration->ConfigTk = Base::New<BackendConfigs::ConfigTkBackendConfig>();

    ServeEveryone("GET", "/rest/gabbleCrew/v1/ping", [](const Request&) { return Answer{"v1"}; });
    ServeConfiguration();
    ServePlayers();
    ServeAnalytics();
}

void GameServer::PublishItem(const std::string& type, std::string json) { items[type] = std::move(json); }

void GameServer::ServeConfiguration()
{
    Serve("GET", "/configuration", [this](const Request&) { return Answer{remoteConfiguration}; });

    Serve("GET", GamePath + "v3/config",
        [this](const Request&)
        {
            if (beforeConfiguration)
                beforeConfiguration();
            configuration->ServerTimeAsLong = Base::DateTime::UtcNow().UnixMilliseconds();
            configuration->CdnItemConfigurations.Clear();
            for (const auto& [type, json] : items)
            {
                const auto item = Base::New<BackendConfigs::CdnItemGridBackendConfig>();
                item->Type = type;
                item->Url = Address() + ItemPath + type;
                item->Hash = Base::Sha256(json);
                item->Size = static_cast<int>(json.size());
                configuration->CdnItemConfigurations.Add(item);
            }
            return Answer{WriteJson(configuration, BackendConfigs::BackendJson)};
        });

    ServeEveryone("GET", ItemPath,
        [this](const Request& request)
        {
            const auto item = items.find(request.path.substr(ItemPath.size()));
            return item == items.end() ? Answer{.status = 404} : Answer{item->second};
        });
}

void GameServer::ServePlayers()
{
    using namespace Networking;

    Serve("POST", GamePath + "v3/users",
        [this](const Request& request)
        {
            const auto state = Base::ReadJson<UserStateSchemaRequest>(request.body, Storage::BackendDocuments);
            if (!state || !state->PlayerUserDocument)
                throw Base::FormatException("The player is missing.");

            files.WriteInBackground(PlayerFile(request.uid), request.body);
            UserStateSchemaResponse response;
            response.ResponseCode = BackendUserStateResponseCodes::Ok;
            return Answer{WriteJson(&response, Storage::BackendDocuments)};
        });
}

void GameServer::ServeAnalytics()
{
    Serve("POST", "/analytics",
        [this](const Request& request)
        {
            // Events, one a line. The newest ones stay, for whoever wants to look.
            const std::string number = std::to_string(analyticsCount++ % KeptAnalytics);
            files.WriteInBackground("server/analytics/" + number + ".jsonl", request.body);
            return Answer{};
        });
}

}
