#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/CharacterRewardUiView.h"

namespace Tovrask::Bravadon::Data
{
struct ChampionRewardViewData;
struct CharacterRewardData;
}

namespace Tovrask::Bravadon::Views
{

class SynergyUiView;

// Shows cards of a champion with the progress to its next level. May also show coins or stamina instead of cards.
class ChampionRewardUiView : public Tovrask::Bravadon::Views::RewardCardBase
{
    Q_OBJECT
    QML_ELEMENT

public:
    using RewardCardBase::RewardCardBase;

    void Init(const Data::IRewardViewData& reward) override;

private:
    void ShowAmount(const Data::ChampionRewardViewData& reward);
    void SetCharacterRewardData(const Data::CharacterRewardData& cards);
    void ShowSynergies(const Data::ChampionRewardViewData& reward);

    VIEW_PART(ChampionCardInstanceUiView, championCardInstanceUiView)
    HOST_PART(TextComponent, cardNameText)
    HOST_PART(TextComponent, cardsReceivedText)
    PART(QQmlComponent, synergyPrefab) // a SynergyUiView
    HOST_PART(SceneObject, synergyHolder)
    PART(QQuickItem, synergyRow) // inside synergyHolder
    VIEW_PART(CardProgressUiView, progressBar)
    HOST_PART(SceneObject, currencyReward) // shown instead of cards
    HOST_PART(SceneObject, staminaReward)  // shown instead of cards
    HOST_PART(TextComponent, currencyText) // the amount of coins or stamina
    std::vector<SynergyUiView*> synergies;
};

}
