#include "Tovrask.Native/NativeFactory.h"

#include "Base/Format.h"
#include "Tovrask.Native/BuildConfig.h"

namespace Tovrask::Native
{

using namespace Nimbrel;

namespace
{

BuildInfo GetBuildInfo()
{
    const StoreGroup store = Publishing::Group();
    return {AppPlugin::AppVersion(), store, store == StoreGroup::ChinaAndroid || store == StoreGroup::ChinaAppStore};
}

}

std::string BuildInfo::ToText() const
{
    return Format("Version={0}, IsDevelopment={1}, IsProduction={2}, IsRelease={3}", Version,
        BuildConfig::IsDevelopment, BuildConfig::IsProduction, BuildConfig::IsRelease);
}

NativeFactory::NativeFactory(StorePlugin& store)
    : buildInfo(GetBuildInfo()),
      deviceInfo{AppPlugin::Platform(), AppPlugin::AppLanguage()},
      applicationInfo{AppPlugin::AppId(), AppPlugin::AppVersion(), AppPlugin::LibraryVersion(),
          AppPlugin::UserAgentName(), "fennickworks"},
      application(buildInfo.IsChinaBuild),
      store(store)
{
}

}
