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

// Removes everything from the record that this version cannot use, such as a reward in an unknown currency or an offer
// for an unknown league. Naming.cpp defines which members hold names, and what is removed if a name is unknown. Returns
// the removed values, such as "Offers[2].MinimumLeagueId: 'MoonLeague'".
std::vector<std::string> LeaveOutUnknown(Record& record, const Config::Catalogs& catalogs);

// Checks all data from a server, except saved games, news, gifts and the remote configuration. So the game gets no
// unknown names or enumeration values from the checked data.
// Each removed value is logged once.
class Gate
{
public:
    explicit Gate(const Config::Catalogs& catalogs); // Read and Pass use this gate until it is destroyed.
    ~Gate();
    Gate(const Gate&) = delete;

    // Reads JSON from a server, such as a response. The result is null or empty if the game cannot use it.
    template<class T>
    static typename Details::JsonResult<T>::Type Read(
        std::string_view text, const JsonFormat& format = BackendConfigs::BackendJson)
    {
        auto result = ReadNewerJson<T>(text, format);
        Pass(result);
        return result;
    }

    // Checks a value that was already read: a Ref, or a list of Refs.
    template<class T>
    static void Pass(T& value)
    {
        Clean(Details::TypeOf<T>::value, &value);
    }

    // Tests set this to put unknown names into the data.
    static inline std::function<void(const ValueType& type, void* value)> onArrival;

private:
    static void Clean(const ValueType& type, void* value);
    void LogUnknown(const std::vector<std::string>& unknown, std::string_view source);

    const Config::Catalogs& catalogs;
    std::set<std::string> logged;
    Gate* const previous;
};

}
