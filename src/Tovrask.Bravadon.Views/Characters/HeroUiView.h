#pragma once

#include "Tovrask.Bravadon.Views/Armies/CharacterLevelComponent.h"

namespace Tovrask::Bravadon::Data
{
struct HeroViewData;
}

namespace Tovrask::Bravadon::Views
{

// A hero's small card: its head in the frame of its rarity, and its level.
class HeroUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Initialize(const Data::HeroViewData& hero) const;
    void SetLevelBadgeVisibility(bool isVisible) const { levelBadge->SetActive(isVisible); }
    void SetDarkFaction() const; // Darkens the hero until little more than its outline is visible.

private:
    HOST_PART(ImageComponent, icon)
    HOST_PART(ImageComponent, border)
    VIEW_PART(CharacterLevelComponent, levelBadge)
};

}
