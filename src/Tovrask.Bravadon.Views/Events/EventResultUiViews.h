#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
}

namespace Tovrask::Bravadon::Views
{

// A creative is a picture of an event. In these views, a creative may be null, because most events have no pictures for
// the end of a dungeon.

class EventEndedPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnOkButtonClicked() { return okButton->OnClicked; }

    void Init(const AssetBundles::ViewTemplate* frontCreative, const AssetBundles::ViewTemplate* backCreative);

private:
    VIEW_PART(ButtonComponent, okButton)
    HOST_PART(SceneObject, eventFrontCreativeHolder)
    HOST_PART(SceneObject, eventBackCreativeHolder)
};

class EventGameOverStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnContinueButtonClicked() { return continueButton->OnClicked; }

    void Init(const AssetBundles::ViewTemplate* eventSpecificCreative);

private:
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(SceneObject, eventSpecificHolder)
};

struct EventTokenRewardViewData
{
    AssetReference RewardSprite;
    int RewardAmount = 0;
    const AssetBundles::ViewTemplate* EventSpecificCreative = nullptr;
};

class EventTokenRewardStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const EventTokenRewardViewData& data);

private:
    HOST_PART(TextComponent, amountText)
    HOST_PART(ImageComponent, rewardImage)
    HOST_PART(SceneObject, eventSpecificHolder)
};

class RestoreEventEnergyPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnRestoreEnergy() { return purchaseEnergyButton->OnClicked; }

    void UpdatePriceTag(const Data::CurrencyData* price); // Null: energy is not for sale.
    CountdownTimerUiView& RestoreEnergyTimer() const { return *restoreEnergyTimer; }

private:
    VIEW_PART(ButtonComponent, purchaseEnergyButton)
    VIEW_PART(CountdownTimerUiView, restoreEnergyTimer)
};

}
