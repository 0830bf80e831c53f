#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Data
{
struct CharacterDetailsViewData;
}

namespace Tovrask::Bravadon::Views
{

// A bar that shows how many of the cards for the next level the player has.
class CharacterProgressBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isFull MEMBER isFull NOTIFY progressChanged)
    Q_PROPERTY(bool isMaxLevel MEMBER isMaxLevel NOTIFY progressChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnProgressBarClicked() { return progressBarButton->OnClicked; }

    void SetButtonActive(bool isActive) { progressBarButton->SetActive(isActive); }
    void UpdateCharacterProgressBar(const Data::CharacterDetailsViewData& character);
    void PlayCharacterBarUpgradeTimeline() { upgradeTimeline->PlayFromStart(); }

Q_SIGNALS:
    void progressChanged();

private:
    HOST_PART(ImageComponent, characterCurrentProgressBar)
    HOST_PART(ImageComponent, characterPotentialProgressBar) // includes the cards of an offer
    HOST_PART(TextComponent, cardDuplicatesToUpgrade)
    VIEW_PART(ButtonComponent, progressBarButton)
    HOST_PART(Director, upgradeTimeline)
    bool isFull = false;
    bool isMaxLevel = false;
};

}
