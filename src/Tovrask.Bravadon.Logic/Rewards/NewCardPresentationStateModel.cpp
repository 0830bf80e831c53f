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
        newCardList.push_back({&Need(champions[i]), i < amounts.size() ? amounts[i] : 0}); // Amounts are optional.
    // The rarest cards come last, because the catalog lists the rarities in ascending order.
    const auto placeOfRarity = [&](const Card& card)
    { return std::ranges::find(rarities.entries, card.Champion->rarity); };
    std::ranges::stable_sort(newCardList, {}, placeOfRarity);
}

NewCardPresentationStateModel::Card NewCardPresentationStateModel::PopNextCard()
{
    const Card card = newCardList.at(0);
    newCardList.pop_front();
    DequeueNewChampion(*user.CurrentPlayer(), card.Champion->id);
    return card;
}

bool NewCardPresentationStateModel::ShouldShowCardNewBadge(const Card& card) const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    // Without an amount, the champion is always new. The badge is also shown if the player has no other cards of this
    // champion.
    return card.AmountToReward == 0 || !IsChampionObtained(player, card.Champion->id) ||
           card.AmountToReward == GetCurrencyBalance(player, Need(card.Champion->upgradeCurrency).id);
}

}
