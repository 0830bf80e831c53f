#include "LocalServer/Analytics/AnalyticsRoutes.h"

#include "Base/Guid.h"
#include "Host/Files.h"

namespace LocalServer
{

namespace
{

constexpr size_t KeptUploads = 100;
const std::string Folder = "server/analytics";

}

AnalyticsRoutes::AnalyticsRoutes(GameServer& server) : files(server.files)
{
    server.routes.Post("/analytics", std::bind_front(&AnalyticsRoutes::Store, this));
}

// If the answer to an upload is lost, the game sends the upload again. The upload must be stored only once.
Answer AnalyticsRoutes::Store(const Request& request)
{
    const std::string number = request.Query("number");
    if (number.find('/') != number.npos) // The file would be in another folder.
        return {.status = 400};

    // Older versions of the game send no number.
    const std::string file = Folder + "/upload-" + (number.empty() ? Base::NewGuid() : number) + ".jsonl";
    if (files.Exists(file))
        return {};

    files.WriteInBackground(file, request.body, Host::Survives::Kill);
    const std::vector<std::string> uploads = files.List(Folder); // sorted by number, and so by time
    for (size_t i = 0; i + KeptUploads < uploads.size(); ++i)
        files.Delete(Folder + "/" + uploads[i]);
    return {};
}

}
