#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// The timeline shows the new level after 0.34 seconds, in a flash. Levels that are bought until then join it: more than
// three flashes a second hurt some people.
inline void PlayUpgrade(Host::Director& timeline)
{
    if (!timeline.IsPlaying() || timeline.Time() >= 0.34)
        timeline.PlayFromStart();
}

// Raises a character's level for a price. It can also be tapped while only money is missing: the shop has some.
class CharacterUpgradeButtonUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString price MEMBER price NOTIFY offerChanged)
    Q_PROPERTY(bool isAvailable MEMBER isAvailable NOTIFY offerChanged)

public:
    using SceneObject::SceneObject;

    ButtonComponent& UpgradeButton() const { return *upgradeButton; }

    // Without a price there is no button.
    void SetUpgradeButton(const std::string& priceText, bool isUpgradeAvailable, bool onlyMissSecondCurrency)
    {
        price = QString::fromStdString(priceText);
        isAvailable = isUpgradeAvailable;
        upgradeButton->SetEnabled(isUpgradeAvailable || onlyMissSecondCurrency);
        SetActive(!priceText.empty());
        Q_EMIT offerChanged();
    }

Q_SIGNALS:
    void offerChanged();

private:
    VIEW_PART(ButtonComponent, upgradeButton)
    QString price;
    bool isAvailable = false;
};

}
