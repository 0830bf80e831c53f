#pragma once

#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

namespace Tovrask::Native
{
class NativeApplication;
}

namespace Tovrask::Bravadon::Logic
{

class NoInternetConnectionStateModel
{
public:
    NoInternetConnectionStateModel(BackendConfigurationsProvider& provider,
        const Native::NativeApplication& application, BackendInitializationStatus status)
        : provider(provider), application(application), status(status)
    {
    }

    static std::string DefaultHeaderText();
    bool IsFalseNoInternetConnection() const; // true if the status is NoConnection although the device is online

    Task<BackendInitializationStatus> TryRestoreConnection() const;

private:
    BackendConfigurationsProvider& provider;
    const Native::NativeApplication& application;
    const BackendInitializationStatus status;
};

}
