#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionUiView.h"

namespace Tovrask::Bravadon::Views
{

void GameModeSelectionUiView::ShowSelection(bool isRankedSelected)
{
    isRanked = isRankedSelected;
    rankedBorders->SetActive(isRanked);
    Q_EMIT selectionChanged();
}

void GameModeSelectionUiView::SetRankedToLocked(bool isLocked)
{
    rankedButton->SetActive(!isLocked);
    lockedRankedButton->SetActive(isLocked);
}

}
