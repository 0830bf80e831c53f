#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// An origin or a class that the player's champions have.
struct ChampionFilterCellData
{
    AssetReference CellSprite;
    std::string FilterSpecificationGuid;
    std::string FilterTargetId;   // in the catalog
    std::optional<bool> Selected; // None: nothing is chosen, so all count.
};

class ChampionFilterCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* icon MEMBER icon REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* button MEMBER button REQUIRED)
    Q_PROPERTY(Host::SceneObject* selectedBackground MEMBER selectedBackground REQUIRED)

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return button->OnClicked; }
    void SetData(const ChampionFilterCellData& data);

private:
    Host::ImageComponent* icon = nullptr;
    ButtonComponent* button = nullptr;
    Host::SceneObject* selectedBackground = nullptr;
};

// A drawer above the champion cards: whoever is tapped there decides which cards are shown.
class ChampionFilterUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* cellPrefab MEMBER cellPrefab REQUIRED) // a ChampionFilterCellUiView
    Q_PROPERTY(QQuickItem* originRow MEMBER originRow REQUIRED)
    Q_PROPERTY(QQuickItem* classRow MEMBER classRow REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* filterButton MEMBER filterButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* clearButton MEMBER clearButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* favoritesButton MEMBER favoritesButton REQUIRED)
    Q_PROPERTY(Host::SceneObject* favoritesFrame MEMBER favoritesFrame REQUIRED)
    Q_PROPERTY(Host::SceneObject* missingFavoritesLabel MEMBER missingFavoritesLabel REQUIRED)
    Q_PROPERTY(Host::SceneObject* drawer MEMBER drawer REQUIRED)
    Q_PROPERTY(Host::Director* openTimeline MEMBER openTimeline REQUIRED)
    Q_PROPERTY(bool isFiltering READ IsFiltering NOTIFY isFilteringChanged) // Some cards are hidden.

public:
    using SceneObject::SceneObject;

    Event<std::string> OnCellClicked; // with the guid
    Event<> OnFilterButtonClicked;
    Event<> OnClearButtonClicked;
    Event<> OnFavoritesButtonClicked;

    bool FiltersOpen() const { return drawer->IsActive(); }
    void SetFiltersOpen(bool areOpen);

    void ShowOrigins(const std::vector<ChampionFilterCellData>& cells) { Show(cells, originCells, *originRow); }
    void ShowClasses(const std::vector<ChampionFilterCellData>& cells) { Show(cells, classCells, *classRow); }
    void SetFavoritesButtonFrame(bool isFramed) const { favoritesFrame->SetActive(isFramed); }
    void SetFavoritesButtonTransparency(bool isTransparent) const
    {
        favoritesButton->setOpacity(isTransparent ? 0.4 : 1);
    }
    void SetMissingFavoritesLabelVisibility(bool isVisible) const { missingFavoritesLabel->SetActive(isVisible); }
    void SetFiltersButtonSprite(bool isFilteringNow);

Q_SIGNALS:
    void isFilteringChanged();

protected:
    void OnCreated() override;

private:
    using Cells = std::vector<ChampionFilterCellUiView*>;

    void Show(const std::vector<ChampionFilterCellData>& data, Cells& cells, QQuickItem& row);
    bool IsFiltering() const { return isFiltering; }

    QQmlComponent* cellPrefab = nullptr;
    QQuickItem* originRow = nullptr;
    QQuickItem* classRow = nullptr;
    ButtonComponent* filterButton = nullptr;
    ButtonComponent* clearButton = nullptr;
    ButtonComponent* favoritesButton = nullptr;
    Host::SceneObject* favoritesFrame = nullptr;
    Host::SceneObject* missingFavoritesLabel = nullptr;
    Host::SceneObject* drawer = nullptr;
    Host::Director* openTimeline = nullptr;
    Cells originCells;
    Cells classCells;
    bool isFiltering = false;
};

}
