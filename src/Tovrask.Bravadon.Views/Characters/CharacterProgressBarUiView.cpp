#include "Tovrask.Bravadon.Views/Characters/CharacterProgressBarUiView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

void CharacterProgressBarUiView::UpdateCharacterProgressBar(const Data::CharacterDetailsViewData& character)
{
    const int owned = character.CurrentDuplicatesAmount;
    const int required = character.DuplicatesRequired; // 0 if there is no next level
    const auto fillOf = [required](int cards) { return required > 0 ? std::min(double(cards) / required, 1.) : 0; };

    isMaxLevel = character.IsCharacterMaxLevel;
    isFull = isMaxLevel || fillOf(owned) >= 1;
    characterCurrentProgressBar->SetFillAmount(isMaxLevel ? 1 : fillOf(owned));
    characterPotentialProgressBar->SetActive(character.AdditionalPotentialDuplicates != 0);
    characterPotentialProgressBar->SetFillAmount(fillOf(owned + character.AdditionalPotentialDuplicates));
    cardDuplicatesToUpgrade->SetText(required > 0 ? Format("{0} / {1}", owned, required) : std::to_string(owned));
    Q_EMIT progressChanged();
}

}
