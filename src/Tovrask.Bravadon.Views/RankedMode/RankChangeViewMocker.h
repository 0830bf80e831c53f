#pragma once

#include "Tovrask.Bravadon.Views/RankedMode/RankChangeStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// For development: plays each timeline of a rank change separately, with invented trophies. Nothing opens this view.
class RankChangeViewMocker : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    struct Rank
    {
        std::string name;
        const Config::RankViewConfig* look;
    };

    void SetRanks(std::vector<Rank> lowestFirst);

protected:
    void OnCreated() override;

private:
    void Select(int rank);
    const Rank& GetRank(int index) const;
    RankChangeStateUiView& ShowNewView(int oldRank, int newRank);
    void PlayTrophies(int change);

    PART(QQmlComponent, rankChangePrefab)
    PART(QQuickItem, holder)
    VIEW_PART(ButtonComponent, previousButton)
    VIEW_PART(ButtonComponent, nextButton)
    VIEW_PART(ButtonComponent, tierUpButton)
    VIEW_PART(ButtonComponent, rankUpButton)
    VIEW_PART(ButtonComponent, mythicButton)
    VIEW_PART(ButtonComponent, downButton)
    VIEW_PART(ButtonComponent, gainButton)
    VIEW_PART(ButtonComponent, lossButton)
    std::vector<Rank> ranks;
    int selected = 1;
    Host::ScenePointer<RankChangeStateUiView> shown;
};

}
