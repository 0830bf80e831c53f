#include "Tovrask.Native/NativeFactory.h"

#include "Base/Format.h"
#include "Tovrask.Native/NativeLogger.h"

namespace Tovrask::Native
{

using namespace Nimbrel;

namespace
{

// The factory's constructor calls this function before everything else.
BuildInfo LogStartAndGetBuildInfo()
{
    NativeLogger::Log("Native factory initialization start");
    const StoreGroup store = Publishing::Group();
    return {
        .Version = AppPlugin::AppVersion(),
        .Store = store,
        .IsChinaBuild = store == StoreGroup::ChinaAndroid || store == StoreGroup::ChinaAppStore,
    };
}

}

std::string BuildInfo::ToText() const
{
    return Format("Version={0}, IsDevelopment={1}, IsProduction={2}, IsRelease={3}", Version, IsDevelopment,
        IsProduction, IsRelease);
}

NativeFactory::NativeFactory(StorePlugin& store)
    : BuildInfo(LogStartAndGetBuildInfo()),
      DeviceInfo{.Platform = AppPlugin::Platform(), .LanguageCode = AppPlugin::AppLanguage()},
      ApplicationInfo{
          .AppId = AppPlugin::AppId(),
          .AppVersion = AppPlugin::AppVersion(),
          .LibraryVersion = AppPlugin::LibraryVersion(),
          .UserAgentName = AppPlugin::UserAgentName(),
          .Publisher = "fennickworks",
      },
      Application(BuildInfo.IsChinaBuild),
      Store(store)
{
    NativeLogger::Log("Native factory initialization end");
}

}
