#pragma once

#include "Base/Time.h"
#include "Tovrask.Plinthor/PlinthorJson.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

namespace Host
{
class PreferenceStore;
}

namespace Tovrask::Plinthor
{

// Flags, counters and small documents that are stored on the device. A new value is available as soon as Set returns,
// and is written soon after. If the key is missing, or its text cannot be read as the requested type, the default is
// returned.
class Preferences
{
public:
    explicit Preferences(Host::PreferenceStore& store) : store(store) {}

    bool GetBool(std::string_view key, bool defaultValue) const;
    int32_t GetInt(std::string_view key, int32_t defaultValue) const;
    int64_t GetLong(std::string_view key, int64_t defaultValue) const; // also accepts "1,000" and "12.0"
    std::string GetString(std::string_view key, std::string_view defaultValue = {}) const;
    DateTime GetDateTime(std::string_view key, DateTime defaultValue) const;

    // If the document is missing or unreadable, a newly constructed one is returned.
    template<class T>
    Ref<T> GetRecord(std::string_view key) const
    {
        try
        {
            if (const Ref<T> stored = ReadJson<T>(GetString(key, "null"), PlinthorJson))
                return stored;
        }
        catch (const FormatException&)
        {
            // An unreadable document counts as missing.
        }
        return New<T>();
    }

    void Set(std::string_view key, std::string_view value);
    void Set(std::string_view key, const char* value) { Set(key, std::string_view(value)); }
    void Set(std::string_view key, std::same_as<bool> auto value) { Set(key, value ? "True" : "False"); }
    void Set(std::string_view key, int32_t value) { Set(key, int64_t(value)); }
    void Set(std::string_view key, int64_t value);
    void Set(std::string_view key, DateTime value);
    void Set(std::string_view key, const Record& value) { Set(key, WriteJson(&value, PlinthorJson)); }

private:
    Host::PreferenceStore& store;
};

}
