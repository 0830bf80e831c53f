/*
 * Stores JSON text in a storage provider under keys that carry the collection's name. Reads and
 * writes pass through ScopedKey, which rejects bad keys before the provider is called. Writes and
 * removals also pass through WriteToDevice, which turns device errors into StorageException; reads
 * do not.
 */
#include "Tovrask.Bravadon.Storage/StorageCollection.h"

namespace Tovrask::Bravadon::Storage
{

namespace
{

// Changes the stored data. If the device fails, this function throws a StorageException instead of the device's own
// exception.
template<class Write>
void WriteToDevice(const Write& write)
{
    try
    {
        write();
    }
    catch (const IoException&)
    {
        // The caught exception travels along as the cause, so the device's own error is not lost.
        throw StorageException("The device could not store a document.", std::current_exception());
    }
}

}

StorageCollection::StorageCollection(std::string name, Tovrask::Storage::StorageType type)
    : CollectionName(std::move(name)), storage(Tovrask::Storage::MakeStorageProvider(type))
{
}

void StorageCollection::Unset(std::string_view key)
{
    // ScopedKey runs inside the callback, but its ArgumentException leaves unchanged, because just
    // IoException is caught.
    WriteToDevice([&] { storage->Unset(ScopedKey(key)); });
}

bool StorageCollection::HasKey(std::string_view key) const { return storage->HasKey(ScopedKey(key)); }

void StorageCollection::EditorSetLiteral(std::string_view key, std::string_view json)
{
    WriteToDevice([&] { storage->Set(ScopedKey(key), json); });
}

std::optional<std::string> StorageCollection::EditorGetLiteral(std::string_view key) const
{
    return storage->Get(ScopedKey(key));
}

std::string StorageCollection::ScopedKey(std::string_view key) const
{
    if (key.find('.') != key.npos) // A dot separates the collection's name from the key.
        throw ArgumentException("key must not contain '.'", "key");

    return CollectionName + "." + std::string(key);
}

std::string StorageCollection::GetText(std::string_view key) const
{
    auto text = EditorGetLiteral(key);
    // An empty stored text still counts as found; a missing one throws.
    if (!text)
        throw KeyNotFoundException("Value for the key " + ScopedKey(key) + " wasn't found.");

    return *std::move(text);
}

}
