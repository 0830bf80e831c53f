#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

#include <QtQml/QQmlComponent>

#include <deque>

namespace Tovrask::Bravadon::Views
{

struct AlbumChampionEntryData
{
    std::string Id;
    std::string Name;
    Data::ChampionPanelCardData Card;
    bool IsLocked = false;
};

struct AlbumHeroEntryData
{
    std::string Id;
    std::string Name;
    Data::HeroViewData Card;
    bool IsLocked = false;
    bool IsChosen = false; // true if the hero leads the army
};

struct AlbumChampionsSectionViewData
{
    std::string Title;
    std::string Description;
    AssetReference Icon;
    QColor BackgroundColor;
    std::vector<AlbumChampionEntryData> Champions;
};

// A card with a name below it.
class AlbumCardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnButtonClicked() { return button->OnClicked; }

    void Show(const AlbumChampionEntryData& champion) const;
    void Show(const AlbumHeroEntryData& hero) const;

private:
    VIEW_PART(ButtonComponent, button)
    HOST_PART(TextComponent, nameText)
    HOST_PART(SceneObject, lock)
    HOST_PART(SceneObject, chosenMark)
    OPTIONAL_VIEW_PART(ChampionCardInstanceUiView, championUiView) // Either this or heroUiView is set.
    OPTIONAL_VIEW_PART(HeroUiView, heroUiView)
};

class AlbumCollectionSection : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)

public:
    using SceneObject::SceneObject;

    QQuickItem& CharactersHolder() const { return *contentHolder; }
    void SetContent(const AlbumChampionsSectionViewData& section);

Q_SIGNALS:
    void colorChanged();

private:
    HOST_PART(TextComponent, titleLabel)
    HOST_PART(TextComponent, descriptionLabel)
    HOST_PART(ImageComponent, iconImage)
    PART(QQuickItem, contentHolder)
    QColor color;
};

// Shows the heroes, and below them the champions in sections. One section is created in each frame.
class AlbumStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<std::string> OnChampionClicked; // with the id
    Event<std::string> OnHeroClicked;     // with the id
    Event<>& OnSortingButtonClicked() { return sortingButton->OnClicked; }

    void SetTotalCards(const std::string& text, double share);
    void CreateHeroSection(const std::vector<AlbumHeroEntryData>& heroes);
    void UpdateChampionsSections(std::vector<AlbumChampionsSectionViewData> sections, const std::string& sortingText);
    void UpdateChampionData(const AlbumChampionEntryData& champion); // Does nothing before the card is created.
    void UpdateHeroData(const AlbumHeroEntryData& hero) { cards.at(hero.Id)->Show(hero); }

private:
    void CreateNextSection();
    template<class Entry>
    void CreateCard(const Entry& entry, QQmlComponent& prefab, QQuickItem& holder, Event<std::string>& click);

    VIEW_PART(ButtonComponent, sortingButton)
    HOST_PART(TextComponent, cardsCollectedLabel)
    HOST_PART(ImageComponent, cardsCollectedFill)
    VIEW_PART(AlbumCollectionSection, heroesSection)
    PART(QQuickItem, sectionsHolder)
    PART(QQmlComponent, championsSectionPrefab) // an AlbumCollectionSection
    PART(QQmlComponent, championCardPrefab)     // an AlbumCardUiView
    PART(QQmlComponent, heroCardPrefab)         // an AlbumCardUiView

    std::map<std::string, AlbumCardUiView*> cards;
    std::vector<AlbumCollectionSection*> championSections;
    std::deque<AlbumChampionsSectionViewData> waitingSections;
    Subscription sectionCreation; // calls CreateNextSection in each frame
};

}
