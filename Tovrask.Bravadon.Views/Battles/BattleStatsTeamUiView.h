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
    Q_PROPERTY(QQmlComponent* championCell MEMBER championCell REQUIRED) // a BattleStatsCellUiView
    Q_PROPERTY(QQuickItem* teamRoot MEMBER teamRoot REQUIRED)            // lays the cells out
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleStatsCellUiView* heroCell MEMBER heroCell
            REQUIRED) // until it has data, inactive
    Q_PROPERTY(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent* introTimelineSequenceList MEMBER
            introTimelineSequenceList REQUIRED)

public:
    using SceneObject::SceneObject;

    void SetupHeroCell(const Data::HeroStatsViewData& hero, Data::DetailedDamageTab tab);
    void AddCell(const Data::ChampionStatsViewData& champion, Data::DetailedDamageTab tab);

private:
    void AddIntro(const BattleStatsCellUiView& cell);

    QQmlComponent* championCell = nullptr;
    QQuickItem* teamRoot = nullptr;
    BattleStatsCellUiView* heroCell = nullptr;
    Timeline::TimelineSequenceListComponent* introTimelineSequenceList = nullptr;
};

}
