#pragma once

#include "Base/Errors.h"
#include "Base/Time.h"

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Tovrask::Bravadon::Networking
{

// Who asks, and whom.
struct ApiClientInfo
{
    std::string AppVersion;
    std::string UserAgentName;
    std::string Uid; // Signs the requests.
    std::string ServerBaseUrl;
    std::string CommonQueryParams; // "p=1&q=2", added to the addresses.
};

// What differs between the calls.
struct ApiRequestParameters
{
    std::string Endpoint;    // The path behind the server's address.
    std::string CompleteUrl; // The whole address, used as it is and not signed.
    std::optional<TimeSpan> Timeout;

    // Whoever adds a value encodes it. "u", "t" and "s" replace what the client would add.
    std::vector<std::pair<std::string, std::string>> QueryParameters;
};

struct ApiTimeoutException : Exception
{
    using Exception::Exception;
};

// The server refused, was not reached, or answered something that cannot be read.
class ApiRequestException : public Exception
{
public:
    explicit ApiRequestException(
        std::string message, std::string errorBody = {}, int errorCode = 0, std::exception_ptr inner = nullptr)
        : Exception(std::move(message), std::move(inner)), errorBody(std::move(errorBody)), errorCode(errorCode)
    {
    }

    const std::string& ErrorBody() const { return errorBody; }
    int ErrorCode() const { return errorCode; } // The status of the answer; 0 when it was none or cannot be read.

private:
    std::string errorBody;
    int errorCode;
};

}
