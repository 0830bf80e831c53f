#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterRewardFactory.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/RewardMapper.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;

std::vector<GridReward> ChestOpener::OpenChest(const ChestCatalogEntry& chest) const
{
    return OpenChest(chest, GetCurrencyRewards(chest));
}

List<Ref<CurrencyData>> ChestOpener::GetCurrencyRewards(const ChestCatalogEntry& chest) const
{
    const List<Ref<CurrencyData>> rewards = GenerateChestRewards(player, application, chest);
    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, rewards, Need(chest.modelConfig->replacementCurrencyEntry));
    return rewards;
}

std::vector<GridReward> ChestOpener::OpenChest(
    const ChestCatalogEntry& chest, const List<Ref<CurrencyData>>& rewards) const
{
    // Another chest may have changed the balance since these rewards were rolled.
    for (const Ref<CurrencyData>& reward : rewards)
        if (TryGetCharacterOfCards(*reward->Entry))
            reward->AmountToShow = GetCurrencyBalance(player, reward->Id()) + reward->Amount;
    // The cards are made before the player gets the rewards, because they show which characters are new.
    std::vector<GridReward> cards =
        CharacterRewardFactory(player, application).GetGridRewards(rewards, /*hasRewardBeenApplied=*/false);
    for (const Ref<CurrencyData>& reward : rewards)
        ClaimReward(player, banker, *reward);

    ++player.NumberOfChestsOpened[chest.id];
    UpdateOpenChestGameTasks(player);

    for (GridReward& card : cards)
    {
        if (card.CharacterRewardData)
        {
            card.CharacterRewardData->CardCurrencyBalance = GetCurrencyBalance(player, card.CurrencyData->Id());
            card.CharacterRewardData->HasRewardAlreadyBeenAdded = true;
        }
        Guard([&] { application.Tournament.Handler.AddObtainedReward(ToObtainedRewardData(card)); });
    }
    EnqueueRewards(player, rewards);
    return cards;
}

}
