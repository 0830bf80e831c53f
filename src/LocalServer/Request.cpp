#include "LocalServer/Request.h"

#include <algorithm>

namespace LocalServer
{

namespace
{

std::string FirstOf(const Request::Values& values, std::string_view name)
{
    const auto found = std::ranges::find(values, name, &Request::Values::value_type::first);
    return found == values.end() ? std::string() : found->second;
}

}

std::string Request::Parameter(std::string_view name) const { return FirstOf(parameters, name); }

std::string Request::Query(std::string_view name) const { return FirstOf(query, name); }

std::vector<std::string> Request::AllQueries(std::string_view name) const
{
    std::vector<std::string> values;
    for (const auto& [key, value] : query)
    {
        if (key == name)
            values.push_back(value);
    }
    return values;
}

Answer Answer::Json(const Base::Record& record, const Base::JsonFormat& format) { return {WriteJson(&record, format)}; }

}
