#pragma once

#include "Base/Json.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Storage/StorageProviders.h"

namespace Tovrask::Bravadon::Storage
{

// The device could not store a document, for example because its disk is full.
struct StorageException : Exception
{
    using Exception::Exception;
};

struct KeyNotFoundException : StorageException
{
    using StorageException::StorageException;
};

// Documents of one kind, each with its own key. The collection "PlayerUserDocument" stores "Player1" as
// "PlayerUserDocument.Player1", so that collections with different names never share a key. For this reason, no key may
// contain a dot.
class StorageCollection
{
public:
    const std::string CollectionName;

    StorageCollection(std::string name, Tovrask::Storage::StorageType type);

    // If this throws, the previous document still exists.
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

    // These two functions write and read the document as JSON text.
    void EditorSetLiteral(std::string_view key, std::string_view json);
    std::optional<std::string> EditorGetLiteral(std::string_view key) const;

private:
    std::string ScopedKey(std::string_view key) const;
    std::string GetText(std::string_view key) const;

    std::unique_ptr<Tovrask::Storage::IStorageProvider> storage;
};

}
