#pragma once

#include "Base/Record.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Base
{

// What differs between the places that records are written to and read from.
struct JsonFormat
{
    bool enumTexts = false;      // Enumerations as their texts, not their numbers. Reading takes both.
    bool skipNulls = false;      // Leaves out what is null, absent or an empty text.
    bool skipLocal = false;      // Neither writes nor reads members that are not for the backend.
    bool binaryTimes = false;    // Dates and spans as numbers that hold their ticks, instead of texts.
    bool memberNames = false;    // Members under their own names instead of their short keys.
    bool refuseUnknown = false;  // A key that names no member is an error; otherwise it is skipped.
    std::string_view typePrefix; // What stands around a class name in "$type".
    std::string_view typeSuffix;
    std::function<std::string(const Record&)> pathOfAsset; // For writing members that point to authored objects.
};

// A text that is no JSON, or does not fit what it is read into. The message begins with "Line 2, column 6: ".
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

// Members of type `const T*` point to authored objects, which may form circles. So an object is read
// first, while this collects what it points to. Then Resolve sets the pointers.
class AssetLinks
{
public:
    // An object that stood inside of another one instead of a path. Whoever reads it owns it.
    struct InnerAsset
    {
        std::string path; // "champions/DesertAssassin.specificationConfig.AttackSpecification.HitModifiers[0]"
        Ref<Record> asset;
    };

    std::vector<InnerAsset> innerAssets;

    // `find` answers the object for a path, or null. Throws when it is missing or of a wrong class.
    void Resolve(const std::function<const Record*(std::string_view path)>& find);

    // What was read must live until its pointers are set.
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
    Details::ReadJson(text, Details::TypeOf<decltype(result)>::value, &result, format, nullptr, {});
    return result;
}

// Reads an authored object, or a list or map of them; the path is what others call it.
template<class T>
typename Details::JsonResult<T>::Type ReadJson(
    std::string_view text, const JsonFormat& format, AssetLinks& links, std::string_view path)
{
    typename Details::JsonResult<T>::Type result{};
    Details::ReadJson(text, Details::TypeOf<decltype(result)>::value, &result, format, &links, path);
    links.Keep(result);
    return result;
}

// Changes the members that the text names. The others keep their values, as do those that it gives as null.
void ReadJsonInto(Record& record, std::string_view text, const JsonFormat& format = {});

}
