#pragma once

#include "Base/Record.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Base
{

// The options of a JSON format. Each place where records are stored or sent may have its own format.
struct JsonFormat
{
    bool enumTexts = false;      // writes enumerations as texts instead of numbers; reading accepts both
    bool skipNulls = false;      // leaves out null members and empty texts
    bool skipLocal = false;      // Neither writes nor reads members that are not for the backend.
    bool binaryTimes = false;    // writes dates and time spans as numbers that contain the ticks
    bool memberNames = false;    // uses the full names of members instead of their short keys
    bool refuseUnknown = false;  // throws if a key names no member, instead of skipping it
    std::string_view typePrefix; // the texts before and after a class name in "$type"
    std::string_view typeSuffix;
    std::function<std::string(const Record&)> pathOfAsset; // needed for writing members that point to authored objects
};

// Thrown if a text is not JSON, or does not fit the type that it is read into. The message begins with the line and the
// column.
class JsonException : public FormatException
{
public:
    JsonException(const std::string& message, int line, int column);

    int Line() const { return line; }
    int Column() const { return column; }

private:
    int line;
    int column;
};

// Sets the pointers between authored objects, which may point to each other in a circle. Reading an object only
// collects the paths in its members of type `const T*`. Then Resolve sets the pointers.
class AssetLinks
{
public:
    // An object that is defined inside another object. The outer object only has a pointer to it, so the caller of
    // ReadJson must keep the inner object alive.
    struct InnerAsset
    {
        std::string path; // "champions/DesertAssassin.specificationConfig.AttackSpecification.HitModifiers[0]"
        Ref<Record> asset;
    };

    std::vector<InnerAsset> innerAssets;

    // `find` returns the object for a path, or null. Resolve throws if an object is missing or of a wrong class.
    void Resolve(const std::function<const Record*(std::string_view path)>& find);

    // Keeps an object alive until its pointers are set.
    void Keep(const SharedHandle& owner) { kept.push_back(owner); }

private:
    friend class JsonRecordReader;

    struct Link
    {
        std::string path;
        void* pointer;
        const ValueType* type;
        std::string owner;
        int line;
        int column;
    };

    std::vector<Link> links;
    std::vector<SharedHandle> kept;
};

namespace Details
{

std::string WriteJson(const ValueType& type, const void* value, const JsonFormat& format);
void ReadJson(std::string_view text, const ValueType& type, void* value, const JsonFormat& format, AssetLinks* links,
    std::string_view path);

template<class T>
struct JsonResult
{
    using Type = T;
};

template<std::derived_from<Record> T>
struct JsonResult<T>
{
    using Type = Ref<T>;
};

}

std::string WriteJson(const Record* record, const JsonFormat& format = {});

template<class T>
std::string WriteJson(const Ref<T>& record, const JsonFormat& format = {})
{
    return WriteJson(record.Get(), format);
}

// For lists and maps: WriteJson(tasks).
template<class T>
    requires(!std::convertible_to<const T&, const Record*>)
std::string WriteJson(const T& value, const JsonFormat& format = {})
{
    return Details::WriteJson(Details::TypeOf<T>::value, &value, format);
}

// ReadJson<PlayerDocument>(text) gives a Ref<PlayerDocument>; ReadJson<List<int32_t>>(text) gives the list.
template<class T>
typename Details::JsonResult<T>::Type ReadJson(std::string_view text, const JsonFormat& format = {})
{
    typename Details::JsonResult<T>::Type result{};
    Details::ReadJson(text, Details::TypeOf<decltype(result)>::value, &result, format, /*links=*/nullptr, /*path=*/{});
    return result;
}

// Reads an authored object, or a list or map of authored objects. Other objects refer to it by `path`.
template<class T>
typename Details::JsonResult<T>::Type ReadJson(
    std::string_view text, const JsonFormat& format, AssetLinks& links, std::string_view path)
{
    typename Details::JsonResult<T>::Type result{};
    Details::ReadJson(text, Details::TypeOf<decltype(result)>::value, &result, format, &links, path);
    links.Keep(result);
    return result;
}

// Changes only the members for which the text has a value. Null does not change a member.
void ReadJsonInto(Record& record, std::string_view text, const JsonFormat& format = {});

}
