#include "Base/FillMembers.h"
#include "Base/Hash.h"
#include "LocalServer/Testing/ServerTest.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

namespace LocalServer
{

using namespace Tovrask::Bravadon;

using PlayerRoutesTest = Testing::ServerTest;

TEST_F(PlayerRoutesTest, KeepsThePlayer)
{
    Networking::ApiClient stranger(ClientInfo("../7 &"), true);
    Networking::UserStateSchemaRequest state;
    Base::FillMembers(state);
    const auto response = Get(stranger.PostAsync<Networking::UserStateSchemaResponse>(
        {.Endpoint = GamePath + "v3/users"}, state, {}, Storage::BackendDocuments));
    EXPECT_EQ(response->ResponseCode, Networking::BackendUserStateResponseCodes::Ok);
    EXPECT_EQ(serverFiles.Read("server/players/" + Base::Sha1("../7 &") + ".json"),
        WriteJson(&state, Storage::BackendDocuments));
}

}
