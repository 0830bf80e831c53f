#pragma once

#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopPopupUiView.h"

namespace Tovrask::Bravadon::Views
{

struct ChestShopOfferViewData
{
    std::string LocalizedChestName;
    AssetReference OfferSprite;
    QColor GlowColor;
    Data::ChestOfferData ChestOfferData;
    ShopLabelsData Labels;
};

// A chest in front of its glow, with the minimum amounts that it contains.
class ChestContentsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor glowColor MEMBER glowColor NOTIFY glowColorChanged)

public:
    using SceneObject::SceneObject;

    void SetViewData(const ChestShopOfferViewData& chest);

Q_SIGNALS:
    void glowColorChanged();

private:
    HOST_PART(ImageComponent, offerImage)
    HOST_PART(TextComponent, goldInChest)
    HOST_PART(TextComponent, offerCardsInChest)
    HOST_PART(SceneObject, cardRarityHolder)
    HOST_PART(TextComponent, offerCardOfRarityInChest)
    HOST_PART(ImageComponent, rarityImage)
    QColor glowColor = Qt::white;
};

class ChestShopOfferUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    Event<>& OnChestInfoClicked() { return chestInfoButton->OnClicked; }

    void SetViewData(const ChestShopOfferViewData& chest, const std::string& price);

private:
    VIEW_PART(ChestContentsUiView, contents)
    VIEW_PART(ButtonComponent, chestInfoButton)
    VIEW_PART(ShopLabelsUiView, labelsUiView)
};

class ShopChestPopupStateUiView : public Tovrask::Bravadon::Views::ShopPopupUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    void SetData(const ChestShopOfferViewData& chest);

private:
    VIEW_PART(ChestContentsUiView, contents)
};

// The daily chest, which players fill by playing battles.
class ShopBattleChestUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int collectedPoints MEMBER collectedPoints NOTIFY changed)
    Q_PROPERTY(int requiredPoints MEMBER requiredPoints NOTIFY changed)

public:
    Event<>& OnChestButtonClicked() { return chestButton->OnClicked; }
    Host::SceneObject& TooltipSourcePosition() const { return *chestButton; }
    CountdownTimerUiView& Countdown() const { return *countdownTimerUiView; }

    void SetViewData(const Data::ShopBattleChestData& chest, const AssetReference& sprite);

Q_SIGNALS:
    void changed();

private:
    VIEW_PART(ButtonComponent, chestButton)
    HOST_PART(ImageComponent, chestImage)
    HOST_PART(TextComponent, progressText)
    HOST_PART(SceneObject, inProgressObject)
    HOST_PART(SceneObject, claimableObject)
    HOST_PART(SceneObject, cooldownObject)
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    int collectedPoints = 0;
    int requiredPoints = 0;
};

}
