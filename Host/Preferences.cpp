#include "Host/Preferences.h"

#include "Base/Json.h"
#include "Host/Files.h"
#include "Host/Log.h"

namespace Host
{

PreferenceStore::PreferenceStore(IFiles& files, std::string_view name)
    : files(files),
      path("Preferences/" + std::string(name) + ".json"),
      copyPath("Preferences/" + std::string(name) + ".copy.json")
{
    if (!TryLoad(path))
        TryLoad(copyPath);
}

void PreferenceStore::Set(std::string_view key, std::string_view value)
{
    const std::string* current = TryGet(key);
    if (current && *current == value)
        return;

    Texts changed = AllBut(key);
    changed[key] = value;
    Replace(changed);
}

void PreferenceStore::Remove(std::string_view key)
{
    if (Has(key))
        Replace(AllBut(key));
}

void PreferenceStore::Clear()
{
    if (!texts.empty())
        Replace({});
}

// False when there is no such file or it is damaged.
bool PreferenceStore::TryLoad(const std::string& from)
{
    const auto content = files.TryRead(from);
    if (!content)
        return false;

    try
    {
        texts = Base::ReadJson<Texts>(*content);
        return true;
    }
    catch (const Base::FormatException& error)
    {
        // Kept, because the next write would destroy what may still be mended by hand.
        files.Rename(from, from + ".damaged");
        WriteLog(LogKind::Error, "Set aside the damaged file '" + from + "': " + error.Message());
        return false;
    }
}

PreferenceStore::Texts PreferenceStore::AllBut(std::string_view key) const
{
    Texts others;
    for (const auto& [name, text] : texts)
        if (name != key)
            others[name] = text;

    return others;
}

void PreferenceStore::Replace(const Texts& changed)
{
    const std::string content = Base::WriteJson(changed);
    files.Write(path, content);
    files.WriteInBackground(copyPath, content);
    texts = changed;
}

PreferenceStore& Preferences::Open(std::string_view name)
{
    const auto store = stores.find(name);
    if (store != stores.end())
        return *store->second;

    return *stores.emplace(name, std::make_unique<PreferenceStore>(files, name)).first->second;
}

}
