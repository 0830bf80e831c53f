#pragma once

#include "Base/Json.h"
#include "Host/Files.h"
#include "Host/Log.h"

namespace LocalServer
{
// A record that the server still knows after a restart: server/<name>.json in the data folder. A save replaces the
// file as a whole or not at all.
//   Kept<Coupons> state{server.files, "coupons"};
//   state->Redeemed.Add(code);
//   state.Save();
template<class T>
class Kept
{
public:
    Kept(Host::IFiles& files, const std::string& name, const Base::JsonFormat& format = {})
        : files(files), path("server/" + name + ".json"), format(format), record(Load())
    {
    }

    T& operator*() const { return *record; }
    T* operator->() const { return record.Get(); }

    void Save() const { files.WriteInBackground(path, Base::WriteJson(record.Get(), format)); }

private:
    // A damaged file must not keep the game from starting. It is set aside for whoever wants to mend it.
    Base::Ref<T> Load() const
    {
        try
        {
            if (const Base::Ref<T> stored = Base::ReadJson<T>(files.TryRead(path).value_or("null"), format))
                return stored;
        }
        catch (const Base::Exception& error)
        {
            Host::WriteLog(Host::LogKind::Warning, path + " cannot be read. " + error.Message());
            Base::Guard([this] { files.Rename(path, path + ".damaged"); });
        }
        return Base::New<T>();
    }

    Host::IFiles& files;
    const std::string path;
    const Base::JsonFormat format;
    const Base::Ref<T> record;
};
}
