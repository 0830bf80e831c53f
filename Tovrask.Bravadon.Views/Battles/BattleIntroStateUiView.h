#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentAndLeagueHeaderUiView.h"

namespace Tovrask::Bravadon::Views
{

// One side of the intro: somebody's hero, large, with a name.
class HeroBattleIntroUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Show(const Data::TournamentPlayerViewData& player);

private:
    VIEW_PART(Figure, hero)
    HOST_PART(TextComponent, nameText)
    HOST_PART(SceneObject, levelBadge)
    HOST_PART(ImageComponent, levelBadgeImage)
    HOST_PART(TextComponent, levelText)
};

// Who meets whom, while the arena makes ready. It ends by itself.
class BattleIntroStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetCurrentPlayer(const Data::TournamentPlayerViewData& player) { playerSide->Show(player); }
    void SetCurrentEnemy(const Data::TournamentPlayerViewData& enemy) { enemySide->Show(enemy); }
    Views::TournamentAndLeagueHeaderUiView& TournamentAndLeagueHeaderUiView() const
    {
        return *tournamentAndLeagueHeaderUiView;
    }
    void SetBattleNumber(const std::string& text) { battleNumberText->SetText(text); }

private:
    VIEW_PART(HeroBattleIntroUiView, playerSide)
    VIEW_PART(HeroBattleIntroUiView, enemySide)
    HOST_PART(TextComponent, battleNumberText)
    VIEW_PART(TournamentAndLeagueHeaderUiView, tournamentAndLeagueHeaderUiView)
};

}
