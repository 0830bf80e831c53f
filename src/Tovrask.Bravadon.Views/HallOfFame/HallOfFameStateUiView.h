#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Tovrask.Bravadon.Data/HallOfFame/HallOfFameViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class HallOfFameSeasonEntryUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int placement READ Placement NOTIFY entryChanged)

public:
    Event<>& OnEntryClicked() { return entryButton->OnClicked; }

    const Data::HallOfFameSeasonEntryViewData& Data() const { return data; }
    void Setup(const Data::HallOfFameSeasonEntryViewData& entry);

Q_SIGNALS:
    void entryChanged();

private:
    int Placement() const { return data.Placement; }

    VIEW_PART(ButtonComponent, entryButton)
    VIEW_PART(PlayerAvatarBaseUiView, playerUiView)
    VIEW_PART(GuildCrestUiView, crestUiView)
    HOST_PART(TextComponent, winnerName)
    HOST_PART(TextComponent, details)
    HOST_PART(TextComponent, score)
    Data::HallOfFameSeasonEntryViewData data;
};

class HallOfFameSeasonUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::function<void(const Data::HallOfFameSeasonEntryViewData&)> OnEntryClicked; // set again for each season

    void SetData(const Data::HallOfFameSeasonViewData& season);

private:
    HOST_PART(TextComponent, seasonTitle)
    PART(QQmlComponent, entryPrefab)
    PART(QQuickItem, entriesHolder)
    std::vector<HallOfFameSeasonEntryUiView*> entries; // If a season needs fewer entries, the others are hidden.
};

class HallOfFameStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool useGuildFlavour MEMBER useGuildFlavour NOTIFY flavourChanged)
    Q_PROPERTY(qreal baseCellSize MEMBER baseCellSize)
    Q_PROPERTY(qreal entrySize MEMBER entrySize)

public:
    Event<>& CloseButtonClicked() { return closeButton->OnClicked; }
    Event<Data::HallOfFameSeasonEntryViewData> SeasonEntryClicked;

    void SetType(Data::HallOfFameType type);
    void SetSeasons(std::vector<Data::HallOfFameSeasonViewData> newSeasons);

Q_SIGNALS:
    void flavourChanged();

private:
    int GetNumberOfCells() const override { return static_cast<int>(seasons.size()); }
    double GetCellViewSize(int dataIndex) const override;
    SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;

    VIEW_PART(ButtonComponent, closeButton)
    HOST_PART(ScrollList, scroller)
    HOST_PART(SceneObject, emptyListIndicator)
    PART(QQmlComponent, seasonPrefab)
    bool useGuildFlavour = false;
    qreal baseCellSize = 0;
    qreal entrySize = 0;
    std::vector<Data::HallOfFameSeasonViewData> seasons;
};

}
