#pragma once

#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// The weather and the light of an arena.
class ArenaMoodWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::SceneObject* arenaVignette MEMBER arenaVignette REQUIRED)
    Q_PROPERTY(Host::SceneObject* rainVfx MEMBER rainVfx REQUIRED)

public:
    using SceneObject::SceneObject;

    void SetBattleMood(bool rain);
    void SetDefaultMood();

private:
    Host::SceneObject* arenaVignette = nullptr;
    Host::SceneObject* rainVfx = nullptr;
};

}
