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

// All plugins, from before the first screen to the end. There is one at a time.
class NimbrelContext
{
public:
    NimbrelContext();
    ~NimbrelContext();

    static NimbrelContext& Instance(); // Throws when there is none.

    // Tells the device's side that the game listens now.
    void StartSendingMessages();

    GridPlugin gridPlugin;
    AdPlugin adPlugin;
    BigQueryPlugin bigQueryPlugin;
    AntiAddictionPlugin antiAddictionPlugin;
    VideoAdPlugin videoAdPlugin;
    DialogsPlugin dialogsPlugin;
    StorePlugin storePlugin;
    PushPlugin pushPlugin;
    LocalNotificationPlugin localNotificationPlugin;
    VideoGalleryPlugin videoGalleryPlugin;
    GameCenterPlugin gameCenterPlugin;
    PermissionPlugin permissionPlugin;
    UserSupportPlugin userSupportPlugin;
    DisplayObstructionsPlugin displayObstructionsPlugin;
    ICloudPlugin iCloudPlugin;
    ShowboardPlugin showboardPlugin;
    NewsPlugin newsPlugin;
    EmailPlugin emailPlugin;
    CompliancePlugin compliancePlugin;
    LoadingScreenPlugin loadingScreenPlugin;
    RestorePlugin restorePlugin;
};

}
