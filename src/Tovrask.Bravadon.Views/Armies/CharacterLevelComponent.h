#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

// A badge with a level.
class CharacterLevelComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    // The color of the badge and its number on the darker card that the panel shows, for example, while the champion is
    // on the board. If the champion can be upgraded, both are white, as on the normal card.
    Q_PROPERTY(QColor backgroundColor MEMBER backgroundColor)

public:
    using SceneObject::SceneObject;

    void SetLevel(int level) { badgeText->SetText(std::to_string(std::max(1, level))); }
    void SetUnknownLevel() { badgeText->SetText("?"); }
    void SetLevelSprite(const AssetReference& levelBadgeSprite) { ShowSprite(*badge, levelBadgeSprite); }
    // The level is always white on the normal card, which is the foreground. On the darker card in the background, the
    // level is only white if the champion can be upgraded.
    void SetColorForImageAndText(bool isUpgradableOrForeground)
    {
        const QColor color = isUpgradableOrForeground ? QColor(Qt::white) : backgroundColor;
        badge->SetTint(color);
        badgeText->SetColor(color);
    }

private:
    HOST_PART(ImageComponent, badge)
    HOST_PART(TextComponent, badgeText)
    QColor backgroundColor = Qt::gray;
};

}
