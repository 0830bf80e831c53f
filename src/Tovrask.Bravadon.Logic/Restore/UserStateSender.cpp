#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"

#include "Base/Url.h"
#include "Host/Files.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Native/TraceMetadata.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

// Reports only the first error of each run. The report does not contain the answer, which may hold all data of a
// player.
void ReportUnreadableAnswer(const ApiRequestException& error)
{
    static bool wasReported = false;
    if (!std::exchange(wasReported, true))
        Native::TraceMetadata::ReportNonFatalError("BackendUserStateSender - Parsing exception: " + error.Message());
}

}

Ref<UserStateSchemaRequest> ToUserState(const Data::PlayerUserData& player, const Config::CurrenciesCatalog& currencies)
{
    auto state = New<UserStateSchemaRequest>();
    state->PlayerUserDocument = ToPlayerUserDocument(player);
    state->CurrencyValues = ToCurrencyValueSchema(state->PlayerUserDocument->Currencies, currencies);
    return state;
}

Task<Ref<UserStateSchemaResponse>> SendUserStateAsync(
    ApiClientInfo clientInfo, Ref<UserStateSchemaRequest> state, std::string forceOverwriteMode, std::string restoreId)
{
    ApiRequestParameters parameters{
        .Endpoint = "/rest/apps/fnw/bravadon/v3/users",
        .Timeout = TimeSpan::FromSeconds(30),
        .QueryParameters = {{"fOM", forceOverwriteMode}},
    };
    if (!restoreId.empty())
        parameters.QueryParameters.emplace_back("rId", EncodeUrl(restoreId));

    ApiClient client(std::move(clientInfo), true);
    try
    {
        co_return co_await client.PostAsync<UserStateSchemaResponse>(parameters, *state, {}, Storage::BackendDocuments);
    }
    catch (const ApiRequestException& error)
    {
        if (client.ResponseStatusCode() == 200)
            ReportUnreadableAnswer(error);
        co_return nullptr;
    }
    catch (const ApiTimeoutException&)
    {
        co_return nullptr;
    }
}

Task<Ref<UserStateSchemaResponse>> SimulateUserStateAnswerAsync()
{
    co_await Delay(TimeSpan::FromMilliseconds(100)); // simulates the time until the backend answers
    co_return ReadJson<UserStateSchemaResponse>(
        Host::Platform::Current().files->Read("EditorTestFiles/restore_sample.json"), Storage::BackendDocuments);
}

}
