#pragma once

#include "Tovrask.Storage/StringEncoder.h"

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace Host
{
class PreferenceStore;
}

namespace Tovrask::Storage
{

// Keeps texts by key.
class IStorageProvider
{
public:
    virtual ~IStorageProvider() = default;

    virtual std::optional<std::string> Get(std::string_view key) const = 0;
    virtual void Set(std::string_view key, std::string_view value) = 0; // When this returns, the value is stored.
    virtual void Unset(std::string_view key) = 0;
    virtual bool HasKey(std::string_view key) const = 0;
};

// Stores texts on the device, unencrypted.
class PlayerPrefsStorageProvider : public IStorageProvider
{
public:
    explicit PlayerPrefsStorageProvider(std::string_view file = "PlayerPrefs");

    std::optional<std::string> Get(std::string_view key) const override;
    void Set(std::string_view key, std::string_view value) override;
    void Unset(std::string_view key) override;
    bool HasKey(std::string_view key) const override;

private:
    Host::PreferenceStore& store;
};

// Stores encrypted texts on the device. The keys of the texts are not encrypted. So if a PlayerPrefsStorageProvider
// uses the same file and the same key, both providers overwrite each other's text.
class EncodedPlayerPrefsStorageProvider : public PlayerPrefsStorageProvider
{
public:
    // Takes the encryption keys from the build settings.
    explicit EncodedPlayerPrefsStorageProvider(std::string_view file = "PlayerPrefs");

    std::optional<std::string> Get(std::string_view key) const override;
    void Set(std::string_view key, std::string_view value) override;

private:
    StringEncoder encoder;
};

// Keeps the values only in memory.
class TestStorageProvider : public IStorageProvider
{
public:
    std::optional<std::string> Get(std::string_view key) const override;
    void Set(std::string_view key, std::string_view value) override;
    void Unset(std::string_view key) override;
    bool HasKey(std::string_view key) const override;

private:
    std::map<std::string, std::string, std::less<>> valueByKey;
};

enum class StorageType
{
    PlayerPrefs,
    Test,
    EncodedPlayerPrefs,
};

std::unique_ptr<IStorageProvider> MakeStorageProvider(StorageType type);

}
