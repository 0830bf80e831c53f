#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

struct ShopCurrencyViewData
{
    std::string Price;
    std::string Reward;
    std::string OfferTitle;
    AssetReference DealImage;
    const AssetBundles::ViewTemplate* DealVfx = nullptr;
    ShopLabelsData LabelsData;
    AssetReference SecondaryRewardImage; // the tokens that come with a pack of gems
    std::string SecondaryRewardText;
    QPointF SecondaryRewardOffset; // relative to the usual position
};

// A pack of gold or of gems.
class ShopCurrencyUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetViewData(const ShopCurrencyViewData& pack);

private:
    HOST_PART(TextComponent, offerTitle)
    HOST_PART(ImageComponent, dealImage)
    HOST_PART(SceneObject, vfxHolder)
    VIEW_PART(ShopLabelsUiView, labelsUiView)
    HOST_PART(SceneObject, secondaryReward)
    HOST_PART(TextComponent, secondaryRewardText)
    HOST_PART(ImageComponent, secondaryRewardImage)
    Host::ScenePointer<Host::ISceneObject> dealVfx;
};

}
