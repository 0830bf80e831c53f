#pragma once

#include "Base/Collections.h"
#include "Host/SafeFile.h"

#include <map>
#include <memory>

namespace Host
{

// A named store of texts. A change is stored when Set or Remove returns; when they throw, nothing has changed.
class PreferenceStore
{
public:
    using Texts = Base::Map<std::string, std::string>;

    PreferenceStore(IFiles& files, std::string_view name, bool hasChecksum = true);

    const Texts& All() const { return texts; }
    const std::string* TryGet(std::string_view key) const { return texts.TryGet(key); } // Valid until the next change.
    bool Has(std::string_view key) const { return texts.Contains(key); }
    void Set(std::string_view key, std::string_view value);
    void SetSoon(
        std::string_view key, std::string_view value); // Waits for no disk. What a full one refuses comes later.
    void Remove(std::string_view key);
    void Clear();
    void Secure() const { file.Secure(); } // Returns when a power cut cannot take back any change.

    // For whoever knows what the texts must hold, before the first change: that would overwrite the copy.
    // Sets the file aside and goes on with the copy, if that is the sound one. Else the texts stay.
    bool TryUseCopy(const std::function<bool(const Texts&)>& isSound);
    void SetBothAside(); // The store is empty then.
    bool HasSetFilesAside() const { return file.HasSetAside(); }

private:
    using Writing = void (SafeFile::*)(std::string_view json) const;

    Texts AllBut(std::string_view key) const;
    void Set(std::string_view key, std::string_view value, Writing write);
    void Replace(const Texts& changed, Writing write = &SafeFile::Write);

    SafeFile file;
    Texts texts;
};

// The stores of the app. Each is opened once, because each holds everything in memory.
class Preferences
{
public:
    explicit Preferences(IFiles& files) : files(files) {}

    PreferenceStore& Open(std::string_view name, bool hasChecksum = true);

private:
    IFiles& files;
    std::map<std::string, std::unique_ptr<PreferenceStore>, std::less<>> stores;
};

}
