#pragma once

#include "Base/Collections.h"

#include <string>

namespace Tovrask::AssetBundles
{

// Any file except a record or a template, such as a drawing, a sound or a font.
class PackedFile : public Shared
{
public:
    virtual const std::string& Path() const = 0; // path within the open bundles, such as "sprites/shared/Badge.svg"
    virtual std::string Read() const = 0;
};

}
