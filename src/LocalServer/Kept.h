#pragma once

#include "Base/Json.h"
#include "Host/SafeFile.h"

namespace LocalServer
{

// A record that the server still knows after a restart: server/<name>.json in the data folder, with a copy beside it.
// A save replaces a file as a whole or not at all. The answer to a POST waits until no power cut can take back
// what it saved: the player may pay for it.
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

    void SaveSoon() const { file.WriteInBackground(Base::WriteJson(record.Get(), format)); } // Nobody waits for it.
    void Save() const
    {
        const std::string json = Base::WriteJson(record.Get(), format);
        try
        {
            file.Write(json);
        }
        catch (const Base::IoException&) // as on a full disk
        {
            file.WriteInBackground(json); // It tries again and again.
        }
    }

private:
    Base::Ref<T> Load()
    {
        Base::Ref<T> stored;
        file.TryRead([&](const std::string& json) { return !!(stored = Base::ReadJson<T>(json, format)); });
        return stored ? stored : Base::New<T>();
    }

    Host::SafeFile file;
    const Base::JsonFormat format;
    const Base::Ref<T> record;
};

}
