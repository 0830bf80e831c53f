#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Views
{

// Covers the picture of a champion or hero so that little more than its outline is visible.
inline constexpr QColor SilhouetteColor(0x33, 0x16, 0x4f, /*alpha=*/0xc0);

inline QColor ToQt(const Host::Color& color)
{
    return QColor::fromRgbF(color.red, color.green, color.blue, color.alpha);
}

// Authored data names drawings without the ending ".svg". An empty reference returns an empty source.
inline QString ToSource(const AssetReference& sprite)
{
    return sprite.RuntimeKeyIsValid() ? QString::fromStdString(sprite.RuntimeKey() + ".svg") : QString();
}

// An empty reference shows nothing.
inline void ShowSprite(Host::ImageComponent& image, const AssetReference& sprite) { image.SetSource(ToSource(sprite)); }

}
