#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Profile/PlayerProfileData.h"
#include "Tovrask.Bravadon.Data/Profile/PlayerProfileViewData.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A title between two arrows.
class PlayerProfileScrollableUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int pageCount MEMBER pageCount NOTIFY pageChanged)
    Q_PROPERTY(int page MEMBER page NOTIFY pageChanged)

public:
    using SceneObject::SceneObject;

    Event<bool> OnSwitchRequested; // true if switched to the right

    void SetPage(const std::string& title, int index, int count);

Q_SIGNALS:
    void pageChanged();

protected:
    void OnCreated() override;

private:
    HOST_PART(TextComponent, titleText)
    VIEW_PART(ButtonComponent, leftArrowButton)
    VIEW_PART(ButtonComponent, rightArrowButton)

    int pageCount = 0;
    int page = 0;
};

// The player's statistics in one casual mode.
class PlayerProfileStatisticsModeUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<bool>& OnSwitchGameModeRequested() { return pager->OnSwitchRequested; }

    void SetUp(
        const Data::PlayerProfileCasualGameModeData& mode, const Data::PlayerProfileNavigationVisualizerData& pages);

private:
    VIEW_PART(PlayerProfileScrollableUiView, pager)
    HOST_PART(TextComponent, tournamentsPlayed)
    HOST_PART(TextComponent, winRate)
    HOST_PART(TextComponent, winAmount)
    HOST_PART(TextComponent, totalBattles)
};

class PlayerProfileMostUsedUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor rarityColor MEMBER rarityColor NOTIFY itemChanged)

public:
    using SceneObject::SceneObject;

    void SetUp(const Data::MostUsedItemViewData& item);

Q_SIGNALS:
    void itemChanged();

private:
    HOST_PART(ImageComponent, image)
    HOST_PART(TextComponent, nameText)
    QColor rarityColor;
};

// Shows how much the player has found and defeated, and what the player uses most.
class PlayerProfileGameProgressUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetUpGameProgressSection(const Data::PlayerProfileGameProgressData& progress);
    void SetUpMostUsedSection(const Data::MostUsedViewData& mostUsed);

private:
    HOST_PART(TextComponent, heroStatistics)
    HOST_PART(TextComponent, championsStatistics)
    HOST_PART(TextComponent, artifactStatistics)
    HOST_PART(TextComponent, championsDefeated)
    HOST_PART(TextComponent, heroesDefeated)
    VIEW_PART(PlayerProfileMostUsedUiView, mostUsedChampion)
    VIEW_PART(PlayerProfileMostUsedUiView, mostUsedHero)
    VIEW_PART(PlayerProfileMostUsedUiView, mostUsedArtifact)
};

// The champions of one deck.
class PlayerProfileFormationsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int totalNumberOfChampionPlaces MEMBER totalNumberOfChampionPlaces REQUIRED)

public:
    using SceneObject::SceneObject;

    Event<bool>& OnSwitchRequested() { return pager->OnSwitchRequested; }
    Event<int> OnFormationClicked;
    Event<std::string, int> OnChampionClicked; // the champion's id and level

    void SetUpChampions(
        const std::vector<Data::ChampionPanelCardData>& cards, const std::string& caption, int index, int count);

private:
    VIEW_PART(PlayerProfileScrollableUiView, pager)
    PART(QQmlComponent, championPlacePrefab) // a button with a ChampionCardInstanceUiView
    PART(QQuickItem, championHolder)
    PART(QQmlComponent, armyDeckCellPrefab) // a button
    PART(QQuickItem, buttonHolder)
    int totalNumberOfChampionPlaces = 0;

    std::vector<ButtonComponent*> places;
    std::vector<ButtonComponent*> decks;
    Subscriptions championClicks;
};

}
