#include "LocalServer/Players/PlayerRoutes.h"

#include "Base/Hash.h"
#include "Host/Files.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

namespace LocalServer
{

using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Networking;

namespace
{

std::string PlayerFile(const std::string& uid)
{
    return "server/players/" + Base::Sha1(uid) + ".json"; // The id could lead out of the folder.
}

}

PlayerRoutes::PlayerRoutes(GameServer& server) : files(server.files)
{
    server.routes.Post(GamePath + "v3/users", std::bind_front(&PlayerRoutes::Store, this));
}

Answer PlayerRoutes::Store(const Request& request)
{
    if (!request.Read<UserStateSchemaRequest>(Storage::BackendDocuments)->PlayerUserDocument)
        throw Base::FormatException("The player is missing.");

    files.WriteInBackground(PlayerFile(request.uid), request.body);
    UserStateSchemaResponse response;
    response.ResponseCode = BackendUserStateResponseCodes::Ok;
    return Answer::Json(response, Storage::BackendDocuments);
}

}
