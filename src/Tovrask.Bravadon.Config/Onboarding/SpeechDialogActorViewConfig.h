#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::Config
{

// The look of a character that speaks to the player.
struct SpeechDialogActorViewConfig : Record
{
    std::string actorNameKey;
    AssetReference actorIcon; // looks to the right
    BackendConfigs::Vector2 actorSize;
    BackendConfigs::Vector2 actorOffset; // moves the picture from its usual position; positive y is up
    BackendConfigs::Vector2 actorOffsetLeft;
    Host::Color actorNameColor;
    bool userDarkFactionMaterial = false;
    RECORD_TYPE
};

}
