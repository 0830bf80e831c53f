#pragma once

#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"

namespace Tovrask::Bravadon::Views
{

// The player's army, on every screen that shows it: the hero and the champions.
class HubUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroDetailsUiView* heroDetailsUiView MEMBER heroDetailsUiView REQUIRED)

public:
    using SceneObject::SceneObject;

    Views::HeroDetailsUiView& HeroDetailsUiView() const { return *heroDetailsUiView; }

private:
    Views::HeroDetailsUiView* heroDetailsUiView = nullptr;
};

}
