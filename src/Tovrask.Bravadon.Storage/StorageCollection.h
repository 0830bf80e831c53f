#pragma once

#include "Base/Json.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Storage/StorageProviders.h"

namespace Tovrask::Bravadon::Storage
{

// The device did not do what storing needs: its disk may be full.
struct StorageException : Exception
{
    using Exception::Exception;
};

struct KeyNotFoundException : StorageException
{
    using StorageException::StorageException;
};

// Documents of one kind, each under a key of its own. "PlayerUserDocument" keeps "Player1" as
// "PlayerUserDocument.Player1", so collections never meet, and no key may hold a point.
class StorageCollection
{
public:
    const std::string CollectionName;

    StorageCollection(std::string name, Tovrask::Storage::StorageType type);

    // When this throws, the document that was there before is still there.
    void Set(std::string_view key, const Record& document)
    {
        EditorSetLiteral(key, WriteJson(&document, LocalDocuments));
    }

    template<class T>
    Ref<T> Get(std::string_view key) const
    {
        return ReadJson<T>(GetText(key), LocalDocuments);
    }

    void Unset(std::string_view key);
    bool HasKey(std::string_view key) const;

    // The JSON text itself.
    void EditorSetLiteral(std::string_view key, std::string_view json);
    std::optional<std::string> EditorGetLiteral(std::string_view key) const;

private:
    std::string ScopedKey(std::string_view key) const;
    std::string GetText(std::string_view key) const;

    std::unique_ptr<Tovrask::Storage::IStorageProvider> storage;
};

}
