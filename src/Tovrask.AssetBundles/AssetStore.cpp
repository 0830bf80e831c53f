#include "Tovrask.AssetBundles/AssetStore.h"

#include "Base/Errors.h"

namespace Tovrask::AssetBundles
{

namespace
{

const JsonFormat authored{.enumTexts = true, .memberNames = true, .refuseUnknown = true};

const AssetKind* TryGetKind(std::span<const AssetKind> kinds, std::string_view guid)
{
    for (const AssetKind& kind : kinds)
    {
        const bool isFolder = kind.place.ends_with('/');
        const bool isInPlace = isFolder ? guid.starts_with(kind.place) : guid == kind.place;
        if (isInPlace)
            return &kind;
    }
    return nullptr;
}

constexpr int WholeFile = 0; // instead of a line, for errors that belong to no single line

template<class Function>
void AddFileToErrors(const std::string& guid, const Function& function)
{
    try
    {
        function();
    }
    catch (const AssetException&)
    {
        throw; // The exception names another file, to which this one points.
    }
    catch (const JsonException& error)
    {
        throw AssetException(guid, error.Line(), error.Message());
    }
}

}

AssetException::AssetException(const std::string& guid, int line, const std::string& reason)
    : FormatException(guid + ": " + reason), guid(guid), line(line), reason(reason)
{
}

// One call of Load or Add. Each object is created before the objects that it points to, because they may point back to
// it.
class AssetStore::Loading
{
public:
    explicit Loading(AssetStore& store) : store(store) {}

    // Returns the object with this guid, or null if there is no such object. Reads the file of the object if necessary.
    const Record* FindOrRead(const std::string& guid)
    {
        if (const auto earlier = store.assets.find(guid); earlier != store.assets.end())
            return earlier->second.Get();
        if (const auto current = made.find(guid); current != made.end())
            return current->second.Get();

        // "catalogs/Leagues.EmpireLeague" is written inside of another object's file.
        const size_t fileEnd = guid.find('.');
        if (fileEnd == std::string::npos)
            return Read(guid);
        if (!FindOrRead(guid.substr(0, fileEnd)))
            return nullptr;
        const auto inner = made.find(guid);
        return inner == made.end() ? nullptr : inner->second.Get();
    }

    // Sets the pointers of all new objects. This may read further files, whose objects are then linked, too.
    void LinkAll()
    {
        while (!unlinked.empty())
        {
            auto [guid, links] = std::move(unlinked.back());
            unlinked.pop_back();
            const auto find = [this](std::string_view path) { return FindOrRead(std::string(path)); };
            AddFileToErrors(guid, [&] { links.Resolve(find); });
        }
        store.assets.merge(made);
    }

    const Record* Add(File file)
    {
        for (const auto& inner : file.links.innerAssets)
            if (!made.emplace(inner.path, inner.asset).second)
                throw AssetException(
                    file.guid, WholeFile, "Two objects in this file have the name " + inner.path + ".");
        unlinked.emplace_back(file.guid, std::move(file.links));
        return made.emplace(file.guid, file.asset).first->second.Get();
    }

private:
    const Record* Read(const std::string& guid)
    {
        const auto parse = store.TryGetParser(guid);
        return parse ? Add(parse()) : nullptr;
    }

    AssetStore& store;
    Assets made;
    std::vector<std::pair<std::string, AssetLinks>> unlinked;
};

AssetStore::AssetStore(std::span<const AssetKind> kinds, TextReader readText)
    : kinds(kinds), readText(std::move(readText))
{
}

const Record& AssetStore::Load(const std::string& guid)
{
    Loading loading(*this);
    const Record* asset = loading.FindOrRead(guid);
    if (!asset)
        throw AssetException(guid, WholeFile, "This file contains no object of a known kind.");
    loading.LinkAll();
    return *asset;
}

std::function<AssetStore::File()> AssetStore::TryGetParser(const std::string& guid) const
{
    if (assets.contains(guid))
        return {}; // The file is already loaded.

    const AssetKind* kind = TryGetKind(kinds, guid);
    std::optional<std::string> text = kind ? readText(guid) : std::nullopt;
    if (!text)
        return {}; // The file does not exist, or contains no object of a known kind.

    return [read = kind->read, guid, text = std::move(*text)]
    {
        File file;
        file.guid = guid;
        AddFileToErrors(guid, [&] { file.asset = read(text, authored, file.links, guid); });
        return file;
    };
}

void AssetStore::Add(File file)
{
    if (assets.contains(file.guid))
        return; // Another call has loaded this file in the meantime.

    Loading loading(*this);
    loading.Add(std::move(file));
    loading.LinkAll();
}

}
