#pragma once

#include "Base/Collections.h"

#include <string>

namespace Tovrask::AssetBundles
{

// A drawing, a sound or a font.
class PackedFile : public Shared
{
public:
    virtual const std::string& Path() const = 0; // in the tree of all open bundles: "sprites/shared/Gem.svg"
    virtual std::string Read() const = 0;
};

}
