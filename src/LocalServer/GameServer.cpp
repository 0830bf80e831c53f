/*
 * Builds the server, turns a request into a finished HTTP response, and destroys the features in
 * reverse order. The routes answer first; then the simulated faults and the compression change
 * that answer step by step. The faults `delay`, `isAbsent` and `cutsOff` are not applied here.
 */
#include "LocalServer/GameServer.h"

#include "Base/Gzip.h"
#include "Host/Files.h"
#include "Host/Http.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"

#include <algorithm>

namespace LocalServer
{

namespace
{

// The name of the header may have any case, but its value must contain "gzip" in lower case.
bool AcceptsGzip(const Host::HttpRequest& request)
{
    return std::ranges::any_of(request.headers,
        [](const auto& header)
        {
            return strcasecmp(header.first.c_str(), "Accept-Encoding") == 0 &&
                   header.second.find("gzip") != std::string::npos;
        });
}

}

GameServer::GameServer(Host::IFiles& files, Content content, bool hasInventedPeople)
    : files(files), hasInventedPeople(hasInventedPeople), content(std::move(content))
{
    routes.Get(
        "/rest/gabbleCrew/v1/ping", [](const Request&) { return Answer{"v1"}; }, NoSignature);
    // All members are initialised by now, so a feature's constructor may use the routes, the
    // authored objects and other features.
    AddFeatures(*this);
}

GameServer::~GameServer()
{
    // Later features use earlier ones. A vector does not guarantee that it destroys its last element first.
    while (!features.empty())
        features.pop_back();
}

std::shared_ptr<const Base::Shared> GameServer::PackedContent(const std::string& guid)
{
    return Tovrask::AssetBundles::BundleResources::Current().LoadAsset(Tovrask::AssetReference(guid));
}

const Tovrask::Bravadon::Config::Catalogs& GameServer::Catalogs()
{
    return Base::Need(Authored<Tovrask::Bravadon::Config::StartupStateConfig>("startup").catalogIndex);
}

// `trouble` contains faults that simulate a bad connection.
Host::HttpResponse GameServer::AnswerTo(const Host::HttpRequest& request)
{
    // The route runs even if `trouble.status` replaces its status. A request that seems to fail
    // can therefore have changed the server's state.
    Answer answer = routes.AnswerTo(request.method, request.url, request.body);
    Host::HttpResponse response{
        .status = trouble.status ? trouble.status : answer.status,
        .headers = {{"Content-Type", answer.contentType}},
        .body = std::move(answer.body),
    };
    if (response.status >= 400)
        response.error = "HTTP/1.1 " + std::to_string(response.status) + " Refused";
    if (trouble.changesBody)
        trouble.changesBody(response.body);
    // `changesBody` must come before this step, because it edits plain text. `damagesBody` must
    // come after it, to hit the packed bytes.
    if (AcceptsGzip(request))
    {
        response.headers.emplace_back("Content-Encoding", "gzip");
        response.body = Base::Gzip(response.body);
    }
    if (trouble.damagesBody && !response.body.empty())
        response.body.pop_back(); // A packed body cannot be unpacked without its last byte.
    return response;
}

bool GameServer::AreSavesSecure() const { return files.IsSecure("server"); }

}
