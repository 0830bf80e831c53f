#pragma once

#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"
#include "Tovrask.Bravadon.Views/Shop/CharacterOfferUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"

namespace Tovrask::Bravadon::Views
{

// Shows one deal: the cards of a character, or a picture of something else.
class ShopDailyDealUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPurchased MEMBER isPurchased NOTIFY changed)
    Q_PROPERTY(int place MEMBER place NOTIFY changed) // the index among the deals, from 0

public:
    void SetPlace(int index);
    void ShowCharacter(const CharacterOfferViewData& data) { Need(characterOffer).SetUp(data); }
    void ShowGoods(const AssetReference& picture, const std::string& amount);
    void SetCellPurchased(); // cannot be undone

Q_SIGNALS:
    void changed();

private:
    OPTIONAL_VIEW_PART(CharacterOfferUiView, characterOffer)
    OPTIONAL_HOST_PART(ImageComponent, dailyDealImage)
    OPTIONAL_HOST_PART(TextComponent, amountText)
    bool isPurchased = false;
    int place = 0;
};

class ShopDailyDealsCellUiView : public Tovrask::Bravadon::Views::ShopOfferSectionCellUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    Host::SceneObject& DailyDealsHolder() const { return *dailyDealsHolder; }
    CountdownTimerUiView& Countdown() const { return *countdownTimerUiView; }

    void PlayCollectAnimation(const AssetReference& character, const QQuickItem& from, Host::SceneObject& target);

private:
    HOST_PART(SceneObject, dailyDealsHolder)
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    VIEW_PART(CollectAnimationComponent, collectAnimationComponent)
    HOST_PART(ImageComponent, collectedImage)
};

}
