#pragma once

#include "Base/NewerJson.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"

#include <set>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Networking
{

// Leaves out what makes no sense in this version: a reward of an unknown currency, an offer for an unknown league. What
// names what, and how much goes with it, stands in Naming.cpp. Answers what it was, such as "Offers[2].MinimumLeagueId:
// 'MoonLeague'".
std::vector<std::string> LeaveOutUnknown(Record& record, const Config::Catalogs& catalogs);

// What a server says comes through here, except saved games, news, gifts and the remote configuration. So nobody behind
// it meets a name or a word that the game does not know.
// What is left out is logged once.
class Gate
{
public:
    explicit Gate(const Config::Catalogs& catalogs); // Serves as the current one for as long as it lives.
    ~Gate();
    Gate(const Gate&) = delete;

    // Reads what a server says, such as an answer. Null or empty when it makes no sense.
    template<class T>
    static typename Details::JsonResult<T>::Type Read(
        std::string_view text, const JsonFormat& format = BackendConfigs::BackendJson)
    {
        auto result = ReadNewerJson<T>(text, format);
        Pass(result);
        return result;
    }

    // For what was read already: a Ref, or a list of them.
    template<class T>
    static void Pass(T& value)
    {
        Pass(Details::TypeOf<T>::value, &value);
    }

    // Tests make something unknown here.
    static inline std::function<void(const ValueType& type, void* value)> onArrival;

private:
    static void Pass(const ValueType& type, void* value);
    void Tell(const std::vector<std::string>& unknown, std::string_view source);

    const Config::Catalogs& catalogs;
    std::set<std::string> told;
    Gate* const previous;
};

}
