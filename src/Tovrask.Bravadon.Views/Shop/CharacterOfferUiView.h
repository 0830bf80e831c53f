#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Views/Armies/CharacterLevelComponent.h"
#include "Tovrask.Bravadon.Views/Characters/CharacterProgressBarUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopPopupUiView.h"

namespace Tovrask::Bravadon::Views
{

struct CharacterOfferViewData
{
    std::string Name;
    std::string Description; // the rarity, followed by the class or by "hero"
    AssetReference Picture;
    AssetReference ClassSprite; // Heroes have no class and no origin.
    AssetReference OriginSprite;
    QColor RarityColor;
    Data::CharacterDetailsViewData Progress; // includes the offered cards
};

// A champion or hero whose cards are for sale, with the progress that the cards would bring.
class CharacterOfferUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor rarityColor MEMBER rarityColor NOTIFY changed)
    Q_PROPERTY(bool isNew MEMBER isNew NOTIFY changed) // true if the player does not have the character

public:
    using SceneObject::SceneObject;

    void SetUp(const CharacterOfferViewData& data);

Q_SIGNALS:
    void changed();

private:
    HOST_PART(ImageComponent, characterImage)
    HOST_PART(ImageComponent, classIcon)
    HOST_PART(ImageComponent, originIcon)
    HOST_PART(TextComponent, cardRewardAmount)
    VIEW_PART(CharacterLevelComponent, characterLevelComponent)
    VIEW_PART(CharacterProgressBarUiView, characterProgressBarUiView)
    QColor rarityColor = Qt::gray;
    bool isNew = false;
};

// The popup that sells the cards of a champion or hero.
class ShopCharacterPopupStateUiView : public Tovrask::Bravadon::Views::ShopPopupUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    void SetData(const CharacterOfferViewData& data);

private:
    VIEW_PART(CharacterOfferUiView, characterOffer)
    HOST_PART(TextComponent, offerDescription)
};

}
