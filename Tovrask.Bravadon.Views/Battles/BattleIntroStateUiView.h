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
    Q_PROPERTY(Tovrask::Bravadon::Views::Figure* hero MEMBER hero REQUIRED)
    Q_PROPERTY(Host::TextComponent* nameText MEMBER nameText REQUIRED)
    Q_PROPERTY(Host::SceneObject* levelBadge MEMBER levelBadge REQUIRED)
    Q_PROPERTY(Host::ImageComponent* levelBadgeImage MEMBER levelBadgeImage REQUIRED)
    Q_PROPERTY(Host::TextComponent* levelText MEMBER levelText REQUIRED)

public:
    using SceneObject::SceneObject;

    void Show(const Data::TournamentPlayerViewData& player);

private:
    Figure* hero = nullptr;
    Host::TextComponent* nameText = nullptr;
    Host::SceneObject* levelBadge = nullptr;
    Host::ImageComponent* levelBadgeImage = nullptr;
    Host::TextComponent* levelText = nullptr;
};

// Who meets whom, while the arena makes ready. It ends by itself.
class BattleIntroStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroBattleIntroUiView* playerSide MEMBER playerSide REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroBattleIntroUiView* enemySide MEMBER enemySide REQUIRED)
    Q_PROPERTY(Host::TextComponent* battleNumberText MEMBER battleNumberText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView MEMBER
            tournamentAndLeagueHeaderUiView REQUIRED)

public:
    void SetCurrentPlayer(const Data::TournamentPlayerViewData& player) { playerSide->Show(player); }
    void SetCurrentEnemy(const Data::TournamentPlayerViewData& enemy) { enemySide->Show(enemy); }
    Views::TournamentAndLeagueHeaderUiView& TournamentAndLeagueHeaderUiView() const
    {
        return *tournamentAndLeagueHeaderUiView;
    }
    void SetBattleNumber(const std::string& text) { battleNumberText->SetText(text); }

private:
    HeroBattleIntroUiView* playerSide = nullptr;
    HeroBattleIntroUiView* enemySide = nullptr;
    Host::TextComponent* battleNumberText = nullptr;
    Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView = nullptr;
};

}
