#include "Host/Preferences.h"

#include "Base/Json.h"

namespace Host
{

PreferenceStore::PreferenceStore(IFiles& files, std::string_view name, bool hasChecksum)
    : file(files, "Preferences/" + std::string(name), hasChecksum)
{
    file.TryRead([this](const std::string& json) { return texts = Base::ReadJson<Texts>(json), true; });
}

void PreferenceStore::Set(std::string_view key, std::string_view value) { Set(key, value, &SafeFile::Write); }

void PreferenceStore::SetSoon(std::string_view key, std::string_view value)
{
    Set(key, value, &SafeFile::WriteInBackground);
}

void PreferenceStore::Set(std::string_view key, std::string_view value, Writing write)
{
    const std::string* current = TryGet(key);
    if (current && *current == value)
        return;

    Texts changed = AllBut(key); // a copy, so that `texts` stays as it is if the file cannot be written
    changed[key] = value;
    Replace(changed, write);
}

void PreferenceStore::Remove(std::string_view key)
{
    if (Has(key))
        Replace(AllBut(key));
}

void PreferenceStore::Clear()
{
    if (!texts.empty())
        Replace(Texts::New());
}

bool PreferenceStore::TryUseCopy(const std::function<bool(const Texts&)>& isSound)
{
    return file.TryUseCopy(
        [&](const std::string& json)
        {
            const auto copy = Base::ReadJson<Texts>(json);
            const bool isAccepted = isSound(copy);
            if (isAccepted)
                texts = copy;
            return isAccepted;
        });
}

void PreferenceStore::SetBothAside()
{
    file.SetBothAside();
    texts = {};
}

PreferenceStore::Texts PreferenceStore::AllBut(std::string_view key) const
{
    Texts others = Texts::New(); // not null, so that an empty store is written as {}
    for (const auto& [name, text] : texts)
        if (name != key)
            others[name] = text;

    return others;
}

void PreferenceStore::Replace(const Texts& changed, Writing write)
{
    (file.*write)(Base::WriteJson(changed));
    texts = changed;
}

PreferenceStore& Preferences::Open(std::string_view name, bool hasChecksum)
{
    auto store = stores.find(name);
    if (store == stores.end())
        store = stores.emplace(name, std::make_unique<PreferenceStore>(files, name, hasChecksum)).first;
    return *store->second;
}

}
