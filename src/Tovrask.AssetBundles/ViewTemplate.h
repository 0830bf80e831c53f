#pragma once

#include "Base/Collections.h"

#include <string>

namespace Host
{
class ISceneObject;
}

namespace Tovrask::AssetBundles
{

// A view as its author made it. Copies of it are placed in the scene.
class ViewTemplate : public Shared
{
public:
    virtual const std::string& Name() const = 0;
    // If `parent` is null, the view is placed at the root of the scene.
    virtual Host::ISceneObject& Create(Host::ISceneObject* parent) const = 0;
    virtual bool Prepare() const { return true; } // See IBundle::Prepare.
};

}
