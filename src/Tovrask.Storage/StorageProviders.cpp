#include "Tovrask.Storage/StorageProviders.h"

#include "Host/BuildSettings.h"
#include "Host/Platform.h"

namespace Tovrask::Storage
{

PlayerPrefsStorageProvider::PlayerPrefsStorageProvider(std::string_view file)
    : store(Host::Platform::Current().preferences.Open(file))
{
}

std::optional<std::string> PlayerPrefsStorageProvider::Get(std::string_view key) const
{
    const std::string* value = store.TryGet(key);
    return value ? std::optional(*value) : std::nullopt;
}

void PlayerPrefsStorageProvider::Set(std::string_view key, std::string_view value) { store.Set(key, value); }

void PlayerPrefsStorageProvider::Unset(std::string_view key) { store.Remove(key); }

bool PlayerPrefsStorageProvider::HasKey(std::string_view key) const { return store.Has(key); }

EncodedPlayerPrefsStorageProvider::EncodedPlayerPrefsStorageProvider(std::string_view file)
    : PlayerPrefsStorageProvider(file),
      encoder(Host::BuildSettings::Current().storageKey, Host::BuildSettings::Current().storageVector)
{
}

std::optional<std::string> EncodedPlayerPrefsStorageProvider::Get(std::string_view key) const
{
    const auto encoded = PlayerPrefsStorageProvider::Get(key);
    return encoded ? std::optional(encoder.Decode(*encoded)) : std::nullopt;
}

void EncodedPlayerPrefsStorageProvider::Set(std::string_view key, std::string_view value)
{
    PlayerPrefsStorageProvider::Set(key, encoder.Encode(value));
}

std::optional<std::string> TestStorageProvider::Get(std::string_view key) const
{
    const auto found = valueByKey.find(key);
    return found == valueByKey.end() ? std::nullopt : std::optional(found->second);
}

void TestStorageProvider::Set(std::string_view key, std::string_view value)
{
    valueByKey.insert_or_assign(std::string(key), value);
}

void TestStorageProvider::Unset(std::string_view key)
{
    if (const auto found = valueByKey.find(key); found != valueByKey.end())
        valueByKey.erase(found);
}

bool TestStorageProvider::HasKey(std::string_view key) const { return valueByKey.contains(key); }

std::unique_ptr<IStorageProvider> MakeStorageProvider(StorageType type)
{
    switch (type)
    {
    case StorageType::PlayerPrefs:
        return std::make_unique<PlayerPrefsStorageProvider>();
    case StorageType::Test:
        return std::make_unique<TestStorageProvider>();
    case StorageType::EncodedPlayerPrefs:
        return std::make_unique<EncodedPlayerPrefsStorageProvider>();
    }
    throw NotImplementedException("Storage of type " + std::to_string(static_cast<int>(type)) + " is not implemented.");
}

}
