#pragma once

#include "LocalServer/Request.h"

#include <functional>
#include <memory>
#include <optional>

namespace LocalServer
{

class Line;

constexpr size_t LargestBody = 4 << 20; // Packed or not. Games send half a megabyte.

inline const std::string GamePath = "/rest/apps/fnw/bravadon/";

// Tells who has signed a request. Nothing: the signature is wrong, and the request is answered with 403.
using Signature = std::function<std::optional<std::string>(const Request&)>;

std::optional<std::string> PlayerSignature(const Request& request); // as an ApiClient signs
std::optional<std::string> NoSignature(const Request& request);     // Everyone may ask.

// Which function answers which request. A path may have parameters: "/guild/{id}/kick/{member}". Where several fit,
// the one with the fewest parameters answers.
class Routes
{
public:
    using Service = std::function<Answer(const Request&)>; // A FormatException becomes 400, any other error 500.
    using Reception = std::function<void(const std::string& signer, std::shared_ptr<Line>)>;

    void Get(std::string_view path, Service service, Signature signature = PlayerSignature);
    void Post(std::string_view path, Service service, Signature signature = PlayerSignature);
    void Socket(std::string_view path, Reception reception, Signature signature);
    void Remove(std::string_view path); // For a test that answers by itself.

    bool Connect(std::string_view url, std::shared_ptr<Line> line) const; // False: unknown, or wrongly signed.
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
