#include "Tovrask.Bravadon.Views/Battles/BattleIntroStateUiView.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void HeroBattleIntroUiView::Show(const Data::TournamentPlayerViewData& player)
{
    hero->SetCharacter(QString::fromStdString(Need(player.Player.Army->Hero).Id));
    nameText->SetText(player.NameWithFlag);
    const Data::HeroViewData& heroView = player.HeroViewData.value();
    levelBadge->SetActive(!heroView.HideHeroLevel);
    ShowSprite(*levelBadgeImage, heroView.LevelBadgeIcon);
    levelText->SetText(heroView.UnknownLevel ? "?" : std::to_string(heroView.HeroLevel));
}

}
