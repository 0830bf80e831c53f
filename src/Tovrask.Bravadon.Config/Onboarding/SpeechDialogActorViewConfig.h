#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::Config
{

// How somebody looks who speaks to the player.
struct SpeechDialogActorViewConfig : Record
{
    std::string actorNameKey;
    AssetReference actorIcon; // looks to the right
    BackendConfigs::Vector2 actorSize;
    BackendConfigs::Vector2 actorOffset; // of the picture's foot from the speaker's place; y grows upwards
    BackendConfigs::Vector2 actorOffsetLeft;
    Host::Color actorNameColor;
    bool userDarkFactionMaterial = false;
    RECORD_TYPE
};

}
