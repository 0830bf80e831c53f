#include "Tovrask.Bravadon.Views/Events/EventResultUiViews.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

void ShowCreative(const AssetBundles::ViewTemplate* creative, Host::SceneObject* holder)
{
    if (creative)
        creative->Create(holder);
}

}

void EventEndedPopupStateUiView::Init(
    const AssetBundles::ViewTemplate* frontCreative, const AssetBundles::ViewTemplate* backCreative)
{
    ShowCreative(frontCreative, eventFrontCreativeHolder);
    ShowCreative(backCreative, eventBackCreativeHolder);
}

void EventGameOverStateUiView::Init(const AssetBundles::ViewTemplate* eventSpecificCreative)
{
    ShowCreative(eventSpecificCreative, eventSpecificHolder);
}

void EventTokenRewardStateUiView::Init(const EventTokenRewardViewData& data)
{
    amountText->SetText(std::to_string(data.RewardAmount));
    ShowSprite(*rewardImage, data.RewardSprite);
    ShowCreative(data.EventSpecificCreative, eventSpecificHolder);
}

void RestoreEventEnergyPopupStateUiView::UpdatePriceTag(const Data::CurrencyData* price)
{
    purchaseEnergyButton->SetActive(price != nullptr);
    if (price)
        purchaseEnergyButton->SetText(std::to_string(price->Amount) + Need(price->Entry).FormattedSpriteText());
}

}
