#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Scene/SceneObject.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A cell in the list of a shop. The template sets its height, and the list sets its width. Notices use this class
// directly.
class ShopOfferSectionCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    // The largest number of cells in a row, at least 1. Only neighbours with the same number stand in the same row.
    Q_PROPERTY(int cellsPerRow MEMBER cellsPerRow NOTIFY cellsPerRowChanged)

public:
    int CellsPerRow() const { return std::max(1, cellsPerRow); }

Q_SIGNALS:
    void cellsPerRowChanged();

private:
    int cellsPerRow = 1;
};

// An offer with at most one price.
class ShopOfferBaseUiView : public Tovrask::Bravadon::Views::ShopOfferSectionCellUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnPurchaseButtonClicked() { return offerButton->OnClicked; }
    ButtonComponent& OfferButton() const { return *offerButton; }

    void SetUp(const std::string& price, const std::string& title);

private:
    VIEW_PART(ButtonComponent, offerButton)
    OPTIONAL_HOST_PART(TextComponent, priceText)
    OPTIONAL_HOST_PART(TextComponent, offerText)
};

struct ShopLabelsData
{
    bool ShowPopularLabel = false;
    bool ShowBestValueLabel = false;
};

class ShopLabelsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetUp(const ShopLabelsData& labels);

private:
    HOST_PART(SceneObject, bestValueLabel)
    HOST_PART(SceneObject, popularLabel)
};

}
