#pragma once

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace LocalServer
{

// Refuses a request. The answer is the message, with the status 400.
struct BadRequestException : Base::FormatException
{
    using FormatException::FormatException;
};

// A request as a route receives it. All texts are decoded.
struct Request
{
    using Values = std::vector<std::pair<std::string, std::string>>; // by name; a name may come twice

    std::string uid;   // the signer's id; with People::SocialSignature, the social id; with NoSignature, empty
    Values parameters; // from the path: "id" for "/profile/{id}"
    Values query;
    std::string body; // decompressed

    std::string Parameter(std::string_view name) const; // empty if the path has no such parameter
    std::string Query(std::string_view name) const;     // empty if the query has no such value
    std::vector<std::string> AllQueries(std::string_view name) const;

    // Returns the body as a record, never null. If the body cannot be read, the request is answered with 400.
    template<class T>
    Base::Ref<T> Read(const Base::JsonFormat& format = Tovrask::Bravadon::BackendConfigs::BackendJson) const
    {
        const Base::Ref<T> record = Base::ReadJson<T>(body, format);
        if (!record)
            throw BadRequestException("The body is missing.");
        return record;
    }
};

struct Answer
{
    std::string body;
    int status = 200;
    std::string contentType = "application/json";

    static Answer Json(
        const Base::Record& record, const Base::JsonFormat& format = Tovrask::Bravadon::BackendConfigs::BackendJson);

    template<class T>
    static Answer Json(const Base::List<T>& list)
    {
        return {Base::WriteJson(list, Tovrask::Bravadon::BackendConfigs::BackendJson)};
    }
};

}
