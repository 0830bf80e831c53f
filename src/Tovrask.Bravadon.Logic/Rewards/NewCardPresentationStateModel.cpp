#include "Tovrask.Bravadon.Logic/Rewards/NewCardPresentationStateModel.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"

namespace Tovrask::Bravadon::Logic
{

NewCardPresentationStateModel::NewCardPresentationStateModel(const UserContext& user,
    const Config::RaritiesCatalog& rarities, const std::vector<const Config::ChampionCatalogEntry*>& champions,
    const std::vector<int>& amounts)
    : user(user)
{
    if (champions.empty())
        throw ArgumentException("There is no card to present.", "champions");

    for (size_t i = 0; i < champions.size(); ++i)
    {
        const int amount = i < amounts.size() ? amounts[i] : 0; // Some callers give no amounts.
        newCardList.push_back({.Champion = &Need(champions[i]), .AmountToReward = amount});
    }
    // The rarest cards come last, because the catalog lists the rarities in ascending order.
    const auto getRarityIndex = [&](const Card& card)
    { return std::ranges::find(rarities.entries, card.Champion->rarity) - rarities.entries.begin(); };
    std::ranges::stable_sort(newCardList, {}, getRarityIndex);
}

NewCardPresentationStateModel::Card NewCardPresentationStateModel::PopNextCard()
{
    const Card card = newCardList.at(0);
    newCardList.pop_front();
    DequeueNewChampion(*user.CurrentPlayer(), card.Champion->id); // No other screen presents this champion again.
    return card;
}

bool NewCardPresentationStateModel::ShouldShowCardNewBadge(const Card& card) const
{
    if (card.AmountToReward == 0) // Callers that give no amounts present only new champions.
        return true;

    const Data::PlayerUserData& player = *user.CurrentPlayer();
    if (!IsChampionObtained(player, card.Champion->id))
        return true;

    // The rewarded cards are already part of the balance. If the player has no other cards, the champion is new.
    return card.AmountToReward == GetCurrencyBalance(player, Need(card.Champion->upgradeCurrency).id);
}

}
