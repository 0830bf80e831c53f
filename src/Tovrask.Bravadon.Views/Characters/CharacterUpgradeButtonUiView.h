#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// The timeline shows the new level after 0.34 seconds, in a flash. If more levels are bought before this flash, they
// share it, because more than three flashes per second can harm some people.
inline void PlayUpgrade(Host::Director& timeline)
{
    if (!timeline.IsPlaying() || timeline.Time() >= 0.34)
        timeline.PlayFromStart();
}

// The button that raises a character's level for a price. If only the second currency of the price is missing, the
// button can still be tapped, because the shop sells this currency.
class CharacterUpgradeButtonUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString price MEMBER price NOTIFY offerChanged)
    Q_PROPERTY(bool isAvailable MEMBER isAvailable NOTIFY offerChanged)

public:
    using SceneObject::SceneObject;

    ButtonComponent& UpgradeButton() const { return *upgradeButton; }

    // The button is hidden if there is no price.
    void SetUpgradeButton(const std::string& priceText, bool isUpgradeAvailable, bool onlyMissSecondCurrency)
    {
        price = QString::fromStdString(priceText);
        isAvailable = isUpgradeAvailable;
        upgradeButton->SetEnabled(isUpgradeAvailable || onlyMissSecondCurrency); // The shop sells the second currency.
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
