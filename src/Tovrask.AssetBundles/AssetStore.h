#pragma once

#include "Base/Json.h"

#include <functional>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace Tovrask::AssetBundles
{

// The place of the authored objects of one class, and the function that reads them.
struct AssetKind
{
    std::string_view place; // a folder, "champions/", or one file, "startup"
    Ref<Record> (*read)(std::string_view text, const JsonFormat& format, AssetLinks& links, std::string_view guid);
};

template<class T>
constexpr AssetKind KindOf(std::string_view place)
{
    return {place,
        [](std::string_view text, const JsonFormat& format, AssetLinks& links, std::string_view guid) -> Ref<Record>
        { return ReadJson<T>(text, format, links, guid); }};
}

// Thrown if an authored file is missing or wrong, or if it refers to an object that is missing or of the wrong class.
class AssetException : public FormatException
{
public:
    AssetException(const std::string& guid, int line, const std::string& reason);

    const std::string& Guid() const { return guid; }
    int Line() const { return line; } // 0 when the whole file is meant
    const std::string& Reason() const { return reason; }

private:
    std::string guid;
    int line;
    std::string reason;
};

// Reads the authored objects and owns them. They point to each other, also in circles.
class AssetStore
{
public:
    using Assets = std::map<std::string, Ref<Record>, std::less<>>;                        // by guid
    using TextReader = std::function<std::optional<std::string>(const std::string& guid)>; // nullopt for a missing file

    // The objects of one file. Their pointers to other objects are not set yet.
    struct File
    {
        std::string guid;
        Ref<Record> asset;
        AssetLinks links;
    };

    AssetStore(std::span<const AssetKind> kinds, TextReader readText);

    // Loads an object and everything that it points to.
    const Record& Load(const std::string& guid);

    template<class T>
    const T& Load(const std::string& guid)
    {
        return *As<const T>(&Load(guid));
    }

    // These functions do the same as Load in two steps, so that any thread can run the parser. TryGetParser returns an
    // empty function if the file is already loaded, or if it does not exist.
    std::function<File()> TryGetParser(const std::string& guid) const;
    void Add(File file);

    // Returns all loaded objects, also those that are written inside of another object's file.
    const Assets& All() const { return assets; }

private:
    class Loading;

    std::span<const AssetKind> kinds;
    TextReader readText;
    Assets assets;
};

}
