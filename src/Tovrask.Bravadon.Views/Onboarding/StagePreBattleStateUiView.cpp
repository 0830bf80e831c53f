#include "Tovrask.Bravadon.Views/Onboarding/StagePreBattleStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void StagePopupFighterUiView::SetContent(const Content& fighter)
{
    ShowSprite(*icon, fighter.Icon);
    ShowSprite(*rarityFrame, fighter.Frame);
    ShowSprite(*levelBadgeIcon, fighter.LevelBadge);
    levelBadgeIcon->SetActive(fighter.Level.has_value());
    if (fighter.Level)
        level->SetText(std::to_string(*fighter.Level));
}

void StagePreBattleStateUiView::SetTitleContent(
    const std::string& title, const std::string& subtitle, const std::string& description, const std::string& hint)
{
    titleLabel->SetText(title);
    stageIndexLabel->SetText(subtitle);
    descriptionLabel->SetText(description);
    hintLabel->SetText(hint);
}

void StagePreBattleStateUiView::SetLineUp(const std::vector<StagePopupFighterUiView::Content>& fighters)
{
    lineupGridLayout->setProperty("columns", GetColumnCount(static_cast<int>(fighters.size())));
    for (const StagePopupFighterUiView::Content& fighter : fighters)
        Host::LoadView<StagePopupFighterUiView>(*fighterPrefab, *lineupGridLayout).SetContent(fighter);
}

// Up to five fighters stand in one row. A multiple of five forms full rows of five. Any other number forms two rows of
// about the same length.
int StagePreBattleStateUiView::GetColumnCount(int fighters)
{
    constexpr int Columns = 5;
    return fighters <= Columns || fighters % Columns == 0 ? Columns : (fighters + 1) / 2;
}

}
