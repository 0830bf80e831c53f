#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// An origin or a class that champions can be filtered by.
struct ChampionFilterCellData
{
    AssetReference CellSprite;
    std::string FilterSpecificationGuid;
    std::string FilterTargetId;   // the id of the origin or class in its catalog
    std::optional<bool> Selected; // null if no filter is active
};

class ChampionFilterCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return button->OnClicked; }
    void SetData(const ChampionFilterCellData& data);

private:
    HOST_PART(ImageComponent, icon)
    VIEW_PART(ButtonComponent, button)
    HOST_PART(SceneObject, selectedBackground)
};

// A drawer above the champion cards. The player taps an origin or a class in it to filter the cards.
class ChampionFilterUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOpen MEMBER isOpen NOTIFY stateChanged)
    Q_PROPERTY(bool isFiltering MEMBER isFiltering NOTIFY stateChanged) // true if a filter is active

public:
    using SceneObject::SceneObject;

    Event<std::string> OnCellClicked; // with the FilterSpecificationGuid of the tapped cell
    Event<> OnFilterClosed;           // raised after the drawer has closed
    Event<>& OnFilterButtonClicked() { return filterButton->OnClicked; }
    Event<>& OnClearButtonClicked() { return clearButton->OnClicked; }
    Event<>& OnFavoritesButtonClicked() { return favoritesButton->OnClicked; }

    bool FiltersOpen() const { return isOpen; }
    void SetFiltersOpen(bool areOpen);

    void ShowOrigins(const std::vector<ChampionFilterCellData>& cells) { Show(cells, originCells, *originRow); }
    void ShowClasses(const std::vector<ChampionFilterCellData>& cells) { Show(cells, classCells, *classRow); }
    void SetFavoritesButtonFrame(bool isFramed) const { favoritesFrame->SetActive(isFramed); }
    void SetFavoritesButtonTransparency(bool isTransparent) const
    {
        favoritesButton->setOpacity(isTransparent ? 0.4 : 1);
    }
    void SetMissingFavoritesLabelVisibility(bool isVisible) const { missingFavoritesLabel->SetActive(isVisible); }
    void SetFilteringMark(bool isFilteringNow);

Q_SIGNALS:
    void stateChanged();

protected:
    void OnCreated() override;

private:
    using Cells = std::vector<ChampionFilterCellUiView*>;

    void Show(const std::vector<ChampionFilterCellData>& data, Cells& cells, QQuickItem& row);

    PART(QQmlComponent, cellPrefab) // a ChampionFilterCellUiView
    PART(QQuickItem, originRow)
    PART(QQuickItem, classRow)
    VIEW_PART(ButtonComponent, filterButton)
    VIEW_PART(ButtonComponent, clearButton)
    VIEW_PART(ButtonComponent, favoritesButton)
    HOST_PART(SceneObject, favoritesFrame)
    HOST_PART(SceneObject, missingFavoritesLabel)
    HOST_PART(SceneObject, drawer)
    HOST_PART(Director, openTimeline)
    HOST_PART(Director, closeTimeline)
    Subscription closeSubscription;
    Cells originCells;
    Cells classCells;
    bool isOpen = false;
    bool isFiltering = false;
};

}
