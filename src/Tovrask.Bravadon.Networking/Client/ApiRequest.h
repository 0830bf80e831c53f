#pragma once

#include "Base/Errors.h"
#include "Base/Time.h"

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Tovrask::Bravadon::Networking
{

// Identifies the client and the server.
struct ApiClientInfo
{
    std::string AppVersion;
    std::string UserAgentName;
    std::string Uid; // the player's id, which is also used to sign the requests
    std::string ServerBaseUrl;
    std::string CommonQueryParams; // added to every URL, for example "p=1&q=2"
};

// The parameters of one request.
struct ApiRequestParameters
{
    std::string Endpoint;    // The path behind the server's address.
    std::string CompleteUrl; // The whole address, used as it is and not signed.
    std::optional<TimeSpan> Timeout;

    // Values must already be URL-encoded. "u", "t" and "s" replace the values that the client would add.
    std::vector<std::pair<std::string, std::string>> QueryParameters;
};

struct ApiTimeoutException : Exception
{
    using Exception::Exception;
};

// Thrown if the server refuses the request, cannot be reached, or sends an answer that cannot be read.
class ApiRequestException : public Exception
{
public:
    explicit ApiRequestException(
        std::string message, std::string errorBody = {}, int errorCode = 0, std::exception_ptr inner = nullptr)
        : Exception(std::move(message), std::move(inner)), errorBody(std::move(errorBody)), errorCode(errorCode)
    {
    }

    const std::string& ErrorBody() const { return errorBody; }
    int ErrorCode() const { return errorCode; } // The status if the server refused the request, otherwise 0.

private:
    std::string errorBody;
    int errorCode;
};

}
