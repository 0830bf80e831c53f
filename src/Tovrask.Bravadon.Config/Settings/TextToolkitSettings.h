#pragma once

#include "Host/Text/TextSettings.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// How texts look.
struct TextToolkitSettings : Host::TextSettings
{
    AssetReference font;
    RECORD_TYPE
};

}
