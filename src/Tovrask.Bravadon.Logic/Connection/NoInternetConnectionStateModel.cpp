#include "Tovrask.Bravadon.Logic/Connection/NoInternetConnectionStateModel.h"

#include "Tovrask.Bravadon.Logic/Connection/ConfigurationLoading.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeApplication.h"

namespace Tovrask::Bravadon::Logic
{

std::string NoInternetConnectionStateModel::DefaultHeaderText()
{
    return Localizer::Instance().GetText("no_internet.header");
}

bool NoInternetConnectionStateModel::IsFalseNoInternetConnection() const
{
    return status == BackendInitializationStatus::NoConnection && application.IsNetworkAvailable();
}

Task<BackendInitializationStatus> NoInternetConnectionStateModel::TryRestoreConnection() const
{
    return TryLoadConfigurations(&provider);
}

}
