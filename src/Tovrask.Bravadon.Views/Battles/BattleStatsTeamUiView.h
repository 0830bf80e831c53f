#pragma once

#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStatsCellUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// One side of a list of statistics: the hero, and the champions below.
class BattleStatsTeamUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetupHeroCell(const Data::HeroStatsViewData& hero, Data::DetailedDamageTab tab);
    void AddCell(const Data::ChampionStatsViewData& champion, Data::DetailedDamageTab tab);

private:
    void AddIntro(const BattleStatsCellUiView& cell);

    PART(QQmlComponent, championCell)          // a BattleStatsCellUiView
    PART(QQuickItem, teamRoot)                 // contains the cells and arranges them
    VIEW_PART(BattleStatsCellUiView, heroCell) // inactive until it has data
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, introTimelineSequenceList)
};

}
