#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.Bravadon.Views/Effects/IFxPlayer.h"

namespace Tovrask::Bravadon::Views
{

// Holds the effects of one character. They may be children at any depth.
class FxPlayer : public Host::SceneObject, public IFxPlayer
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    FxComponent& GetFxComponent(std::string_view id) override;
    const std::vector<FxComponent*>& GetFxComponent(const FxData& fxData) override;
    const std::vector<FxComponent*>& GetAllFxs() override;
    void StopAllFx() override;

private:
    std::vector<FxComponent*> allFxs;      // empty until the first use
    std::vector<FxComponent*> matchingFxs; // the last result of GetFxComponent
};

}
