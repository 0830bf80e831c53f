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
    std::string number = request.Query("number");
    if (number.find('/') != number.npos) // The file would be in another folder.
        return {.status = 400};

    if (number.empty()) // The game is an older version. The new number begins with the time, as all numbers do.
        number = std::to_string(Base::DateTime::UtcNow().UnixMilliseconds()) + "-" + Base::NewGuid();
    const std::string file = Folder + "/upload-" + number + ".jsonl";
    if (files.Exists(file))
        return {};

    files.WriteInBackground(file, request.body, Host::Survives::Kill);
    const std::vector<std::string> uploads = files.List(Folder); // sorted by number, and so by time
    for (size_t i = 0; i + KeptUploads < uploads.size(); ++i)
        files.Delete(Folder + "/" + uploads[i]);
    return {};
}

}
