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
    if (const std::optional<Texts> loaded = TryLoad(path))
        texts = *loaded;
    else
        TryUseCopy([](const Texts&) { return true; });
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
        Replace(Texts::New());
}

bool PreferenceStore::TryUseCopy(const std::function<bool(const Texts&)>& isSound)
{
    const std::optional<Texts> copy = TryLoad(copyPath);
    if (!copy || !isSound(*copy))
        return false;

    SetAside(path, "Only its copy is whole.");
    texts = *copy;
    files.WriteInBackground(path, Base::WriteJson(texts)); // So that there are two again.
    return true;
}

void PreferenceStore::SetBothAside()
{
    SetAside(path, "Its copy is no better.");
    SetAside(copyPath, "The file that it copies is no better.");
    texts = {};
}

// Nothing when there is no such file or it is damaged.
std::optional<PreferenceStore::Texts> PreferenceStore::TryLoad(const std::string& from)
{
    try
    {
        const auto content = files.TryRead(from);
        if (!content)
            return std::nullopt;
        if (content->find('{') == std::string::npos)
            throw Base::FormatException("It holds no table of texts.");

        return Base::ReadJson<Texts>(*content);
    }
    catch (const Base::Exception& error)
    {
        SetAside(from, error.Message());
        return std::nullopt;
    }
}

// Kept, because the next write would destroy what may still be mended by hand. So are those of earlier times.
void PreferenceStore::SetAside(const std::string& damaged, const std::string& reason)
{
    if (!files.Exists(damaged))
        return;

    std::string aside = damaged + ".damaged";
    for (int number = 2; files.Exists(aside); number++)
        aside = damaged + ".damaged" + std::to_string(number);
    files.Rename(damaged, aside);
    hasSetFilesAside = true;
    WriteLog(LogKind::Warning, "Set aside the damaged file '" + damaged + "': " + reason);
}

PreferenceStore::Texts PreferenceStore::AllBut(std::string_view key) const
{
    Texts others = Texts::New(); // Written as a table also while it is empty.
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
