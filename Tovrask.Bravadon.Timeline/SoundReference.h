#pragma once

#include "Tovrask.AssetBundles/AssetLoader.h"

#include <QtCore/QString>

#include <optional>

namespace Tovrask::Audio
{

struct AudioEventData;

}

namespace Tovrask::Bravadon::Timeline
{

// A sound that a template names: "audio/interface/Button". It is loaded when it is asked for and kept from then on.
class SoundReference
{
public:
    const QString& Name() const { return name; }
    void SetName(const QString& changed);

    const Audio::AudioEventData* Get(); // Null when none is named.
    void PlayOneShot();                 // Silent without a name.

private:
    QString name;
    std::optional<AssetBundles::AssetLoader> loader;
};

}
