#pragma once

#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Shop/CharacterOfferUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"

namespace Tovrask::Bravadon::Views
{

class TokenShopStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    ShopListUiView& OfferList() const { return *offerList; }

private:
    VIEW_PART(ShopListUiView, offerList)
};

class TokenShopTimerUiView : public Tovrask::Bravadon::Views::ShopOfferSectionCellUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    CountdownTimerUiView& Countdown() const { return *countdownTimerUiView; }

    void SetViewData(const AssetReference& tokenSprite, bool showUrgentVfx);

private:
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    HOST_PART(ImageComponent, tokenImage)
    HOST_PART(SceneObject, timeUrgentGlowVfx)
};

class FeaturedItemShopOfferUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    Event<>& OnCharacterDetailsClicked() { return detailsButton->OnClicked; }

    void SetViewData(const CharacterOfferViewData& character, const std::string& price, bool isDisabledOffer);

private:
    VIEW_PART(CharacterOfferUiView, characterOffer)
    HOST_PART(TextComponent, descriptionText)
    VIEW_PART(ButtonComponent, detailsButton)
};

// An offer with cards of a champion or a hero. The character is only chosen when the player pays.
class MysteryItemOfferComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
public:
    using SceneObject::SceneObject;

    Event<>& OnPurchaseButtonClicked() { return purchaseButton->OnClicked; }

    void SetUi(const std::string& price, int duplicatesCount, bool canBeBought);

private:
    VIEW_PART(ButtonComponent, purchaseButton)
    HOST_PART(TextComponent, priceLabel)
    HOST_PART(TextComponent, duplicatesCountLabel)
};

class MysteryItemShopOfferUiView : public Tovrask::Bravadon::Views::ShopOfferSectionCellUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList originPictures MEMBER originPictures NOTIFY originsChanged)

public:
    Event<>& OnMysteryItemInfoClicked() { return mysteryItemInfo->OnClicked; }
    MysteryItemOfferComponent& ChampionPanel() const { return *championPanel; }
    MysteryItemOfferComponent& HeroPanel() const { return *heroPanel; }

    void SetOrigins(const std::vector<AssetReference>& icons);

Q_SIGNALS:
    void originsChanged();

private:
    VIEW_PART(MysteryItemOfferComponent, championPanel)
    VIEW_PART(MysteryItemOfferComponent, heroPanel)
    VIEW_PART(ButtonComponent, mysteryItemInfo)
    QStringList originPictures;
};

class ShopMysteryItemPopupStateUiView : public Tovrask::Bravadon::Views::ShopPopupUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    void SetData(bool isHero, int duplicateCount);

private:
    HOST_PART(SceneObject, championPanel)
    HOST_PART(SceneObject, heroPanel)
    HOST_PART(TextComponent, rewardAmount)
};

}
