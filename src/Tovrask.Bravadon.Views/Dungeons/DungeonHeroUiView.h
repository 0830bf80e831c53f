#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"

namespace Tovrask::Bravadon::Views
{

// The player's hero, in a boat.
class DungeonHeroUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetCharacter(const std::string& id) { figure->SetCharacter(QString::fromStdString(id)); }
    void SetGlowEnabled(bool isEnabled) { glow->SetActive(isEnabled); }
    const QQuickItem& FigureItem() const { return *figure; }
    Host::Director& GetDungeonDamageDirector() const { return *dungeonDamageDirector; }
    Host::Director& GetDungeonHealDirector() const { return *dungeonHealDirector; }

private:
    VIEW_PART(Figure, figure)
    HOST_PART(SceneObject, glow)
    HOST_PART(Director, dungeonDamageDirector)
    HOST_PART(Director, dungeonHealDirector)
};

}
