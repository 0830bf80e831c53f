#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Views
{

// Authored data names drawings without their ending. None shows nothing.
inline void ShowSprite(Host::ImageComponent& image, const AssetReference& sprite)
{
    image.SetSource(sprite.RuntimeKeyIsValid() ? QString::fromStdString(sprite.RuntimeKey() + ".svg") : QString());
}

}
