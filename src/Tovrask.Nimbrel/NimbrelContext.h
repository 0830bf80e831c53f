#pragma once

#include "Tovrask.Nimbrel/BigQueryPlugin.h"
#include "Tovrask.Nimbrel/CompliancePlugin.h"
#include "Tovrask.Nimbrel/EmailPlugin.h"
#include "Tovrask.Nimbrel/GameCenterPlugin.h"
#include "Tovrask.Nimbrel/GridPlugin.h"
#include "Tovrask.Nimbrel/LoadingScreenPlugin.h"
#include "Tovrask.Nimbrel/LocalNotificationPlugin.h"
#include "Tovrask.Nimbrel/PromotionPlugins.h"
#include "Tovrask.Nimbrel/PushPlugin.h"
#include "Tovrask.Nimbrel/RestorePlugin.h"
#include "Tovrask.Nimbrel/StorePlugin.h"
#include "Tovrask.Nimbrel/SystemPlugins.h"
#include "Tovrask.Nimbrel/UserSupportPlugin.h"

namespace Tovrask::Nimbrel
{

// Most plugins of the game. NativeFactory has the others. The only context is created before the first screen and
// exists until the game ends.
class NimbrelContext
{
public:
    NimbrelContext();
    ~NimbrelContext();

    static NimbrelContext& Instance(); // Throws if no context exists.

    // After this call, the device's side can send messages to the game.
    void StartSendingMessages();

    Nimbrel::GridPlugin GridPlugin;
    Nimbrel::AdPlugin AdPlugin;
    Nimbrel::BigQueryPlugin BigQueryPlugin;
    Nimbrel::AntiAddictionPlugin AntiAddictionPlugin;
    Nimbrel::VideoAdPlugin VideoAdPlugin;
    Nimbrel::DialogsPlugin DialogsPlugin;
    Nimbrel::StorePlugin StorePlugin;
    Nimbrel::PushPlugin PushPlugin;
    Nimbrel::LocalNotificationPlugin LocalNotificationPlugin;
    Nimbrel::VideoGalleryPlugin VideoGalleryPlugin;
    Nimbrel::GameCenterPlugin GameCenterPlugin;
    Nimbrel::PermissionPlugin PermissionPlugin;
    Nimbrel::UserSupportPlugin UserSupportPlugin;
    Nimbrel::DisplayObstructionsPlugin DisplayObstructionsPlugin;
    Nimbrel::ICloudPlugin ICloudPlugin;
    Nimbrel::ShowboardPlugin ShowboardPlugin;
    Nimbrel::NewsPlugin NewsPlugin;
    Nimbrel::EmailPlugin EmailPlugin;
    Nimbrel::CompliancePlugin CompliancePlugin;
    Nimbrel::LoadingScreenPlugin LoadingScreenPlugin;
    Nimbrel::RestorePlugin RestorePlugin;
};

}
