#pragma once

#include "LocalServer/Request.h"

#include <functional>
#include <memory>
#include <optional>

namespace LocalServer
{

class Line;

constexpr size_t LargestBody = 4 << 20; // Limit for packed and for unpacked bodies. Games send much less.

inline const std::string GamePath = "/rest/apps/fnw/bravadon/";

// Returns the id of the player who signed a request, or nullopt if the signature is wrong. The request is then answered
// with 403.
using Signature = std::function<std::optional<std::string>(const Request&)>;

std::optional<std::string> PlayerSignature(const Request& request); // Checks the signature of an ApiClient.
std::optional<std::string> NoSignature(const Request& request);     // Accepts every request.

// Finds the function that answers a request. A path may have parameters: "/guild/{id}/kick/{member}". If several paths
// match, the one with the fewest parameters is used.
class Routes
{
public:
    using Service = std::function<Answer(const Request&)>; // A FormatException becomes 400, any other error 500.
    using Reception = std::function<void(const std::string& signer, std::shared_ptr<Line>)>;

    void Get(std::string_view path, Service service, Signature signature = PlayerSignature);
    void Post(std::string_view path, Service service, Signature signature = PlayerSignature);
    void Socket(std::string_view path, Reception reception, Signature signature);
    void Remove(std::string_view path); // For tests that replace a route.

    // Returns false for an unknown path or a wrong signature.
    bool Connect(std::string_view url, std::shared_ptr<Line> line) const;
    Answer AnswerTo(std::string_view method, std::string_view url, const std::string& body) const;

private:
    struct Route
    {
        std::string method;
        std::vector<std::string> segments;
        Service service;
        Signature signature;
        Reception reception = nullptr;
    };

    void Add(Route route);
    const Route* TryFind(std::string_view method, std::string_view path, Request::Values& parameters) const;

    std::vector<Route> routes;
};

}
