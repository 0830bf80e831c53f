#pragma once

#include "Base/Collections.h"
#include "Host/SafeFile.h"

#include <map>
#include <memory>

namespace Host
{

// A named store of texts. When Set or Remove returns, the change is stored. If they throw, nothing has changed.
class PreferenceStore
{
public:
    using Texts = Base::Map<std::string, std::string>;

    PreferenceStore(IFiles& files, std::string_view name, bool hasChecksum = true);

    const Texts& All() const { return texts; }
    const std::string* TryGet(std::string_view key) const { return texts.TryGet(key); } // Valid until the next change.
    bool Has(std::string_view key) const { return texts.Contains(key); }
    void Set(std::string_view key, std::string_view value);
    void SetSoon(std::string_view key, std::string_view value); // writes in the background; failed writes are repeated
    void Remove(std::string_view key);
    void Clear();
    void Secure() const { file.Secure(); } // waits until a power cut cannot undo any change

    // If `isSound` accepts the texts in the copy of the file, they replace the current texts, and the main file is
    // renamed. Otherwise the texts stay as they are. Call this before the first change, because a change overwrites the
    // copy.
    bool TryUseCopy(const std::function<bool(const Texts&)>& isSound);
    void SetBothAside(); // renames both files, so that the store is empty
    bool HasSetFilesAside() const { return file.HasSetAside(); }

private:
    using Writing = void (SafeFile::*)(std::string_view json) const;

    Texts AllBut(std::string_view key) const;
    void Set(std::string_view key, std::string_view value, Writing write);
    void Replace(const Texts& changed, Writing write = &SafeFile::Write);

    SafeFile file;
    Texts texts;
};

// The stores of the app. A store keeps all its texts in memory, so each store is opened only once.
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
