#pragma once

#include "Base/Json.h"
#include "Host/SafeFile.h"

namespace LocalServer
{

// A record that survives a restart of the server. It is stored in server/<name>.json in the data folder, with a copy
// beside it. A save replaces the whole file or changes nothing. The answer to a POST waits until a power cut can no
// longer undo the save, because the player may pay for what was saved.
//   Kept<Coupons> state{server.files, "coupons"};
//   state->Redeemed.Add(code);
//   state.Save();
template<class T>
class Kept
{
public:
    Kept(Host::IFiles& files, const std::string& name, const Base::JsonFormat& format = {})
        : file(files, "server/" + name), format(format), record(Load())
    {
    }

    T& operator*() const { return *record; }
    T* operator->() const { return record.Get(); }

    // Saves in the background. The answers to requests do not wait for this.
    void SaveSoon() const { file.WriteInBackground(Base::WriteJson(record.Get(), format)); }
    void Save() const
    {
        const std::string json = Base::WriteJson(record.Get(), format);
        try
        {
            file.Write(json);
        }
        catch (const Base::IoException&) // for example on a full disk
        {
            file.WriteInBackground(json); // Retries until the file is written.
        }
    }

private:
    Base::Ref<T> Load()
    {
        Base::Ref<T> stored;
        const auto read = [&](const std::string& json)
        {
            stored = Base::ReadJson<T>(json, format);
            return stored != nullptr; // If the content is null, TryRead reads the copy of the file.
        };
        return file.TryRead(read) ? stored : Base::New<T>();
    }

    Host::SafeFile file;
    const Base::JsonFormat format;
    const Base::Ref<T> record;
};

}
