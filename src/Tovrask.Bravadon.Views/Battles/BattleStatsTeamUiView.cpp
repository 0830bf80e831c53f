#include "Tovrask.Bravadon.Views/Battles/BattleStatsTeamUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

void BattleStatsTeamUiView::SetupHeroCell(const Data::HeroStatsViewData& hero, Data::DetailedDamageTab tab)
{
    heroCell->SetActive(true);
    heroCell->SetData(hero, tab);
    AddIntro(*heroCell);
}

void BattleStatsTeamUiView::AddCell(const Data::ChampionStatsViewData& champion, Data::DetailedDamageTab tab)
{
    auto& cell = Host::LoadView<BattleStatsCellUiView>(*championCell, *teamRoot);
    cell.SetLookOf(*heroCell);
    cell.SetData(champion, tab);
    AddIntro(cell);
}

void BattleStatsTeamUiView::AddIntro(const BattleStatsCellUiView& cell)
{
    cell.IntroDirector().StopAndReset(); // Hides the cell until the intro of the list plays.
    introTimelineSequenceList->Directors.emplace_back(&cell.IntroDirector());
}

}
