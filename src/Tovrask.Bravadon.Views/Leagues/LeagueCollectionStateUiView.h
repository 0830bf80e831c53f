#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueCollectionViewData.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// An entry for a hero, a champion or an artifact. Its template only has the parts for one of these kinds.
class LeagueCollectionEntryInstanceUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isObtained MEMBER isObtained NOTIFY statusChanged)

public:
    Event<>& OnEntryClick() { return entryButton->OnClicked; }

    void SetData(const Data::LeagueCollectionEntryData& entry);
    void OnLeagueUnlocked(double delaySeconds) { unlockLeagueTimeline->PlayFromStartWithDelay(delaySeconds); }

Q_SIGNALS:
    void statusChanged();

private:
    VIEW_PART(ButtonComponent, entryButton)
    HOST_PART(Director, unlockLeagueTimeline)
    OPTIONAL_HOST_PART(ImageComponent, icon)
    OPTIONAL_HOST_PART(TextComponent, nameText)
    OPTIONAL_VIEW_PART(HeroUiView, hero)
    OPTIONAL_VIEW_PART(ChampionCardInstanceUiView, card)
    bool isObtained = false;
};

// The entries of one kind, in rows. Hidden if there are no entries.
class LeagueCollectionSectionUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int entriesPerRow MEMBER entriesPerRow NOTIFY entriesPerRowChanged)
    Q_PROPERTY(double unlockDelay MEMBER unlockDelay) // seconds before the first row, if the league was just unlocked

public:
    Event<const Data::LeagueCollectionEntryData&, Host::SceneObject&> OnEntryClicked;

    void CreateEntries(std::vector<Data::LeagueCollectionEntryData> data, bool playsUnlock);

Q_SIGNALS:
    void entriesPerRowChanged();

private:
    void AddRow(size_t first, bool playsUnlock);

    PART(QQmlComponent, entryPrefab)
    PART(QQuickItem, holder)
    HOST_PART(TextComponent, countText)
    int entriesPerRow = 4;
    double unlockDelay = 0;
    std::vector<Data::LeagueCollectionEntryData> entries;
    Base::Timer nextRowTimer;
};

class LeagueCollectionStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isLeagueLocked MEMBER isLeagueLocked NOTIFY leagueChanged)

public:
    auto& OnHeroEntryClicked() { return heroes->OnEntryClicked; }
    auto& OnChampionEntryClicked() { return champions->OnEntryClicked; }
    auto& OnArtifactEntryClicked() { return artifacts->OnEntryClicked; }

    void SetData(const Data::LeagueCollectionViewData& league);

Q_SIGNALS:
    void leagueChanged();

private:
    HOST_PART(ImageComponent, landmark)
    HOST_PART(TextComponent, titleText)
    HOST_PART(TextComponent, unlockText)
    HOST_PART(TextComponent, prestigeRequiredText)
    VIEW_PART(LeagueCollectionSectionUiView, heroes)
    VIEW_PART(LeagueCollectionSectionUiView, champions)
    VIEW_PART(LeagueCollectionSectionUiView, artifacts)
    bool isLeagueLocked = false;
};

}
