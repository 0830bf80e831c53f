#include "Tovrask.Bravadon.Logic/Rewards/RewardGridModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterRewardFactory.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Mappers/RewardMapper.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

// Returns only champions whose cards are in this grid. Other new champions stay in the queue for a later screen.
std::vector<const Config::ChampionCatalogEntry*> RewardGridModel::GetNewChampions() const
{
    std::vector<const Config::ChampionCatalogEntry*> champions;
    for (const std::string& id : user.CurrentPlayer()->NewChampionsQueue)
    {
        const auto showsChampion = [&](const GridReward& reward)
        { return reward.CharacterRewardData && reward.CharacterRewardData->CharacterId == id; };
        const Config::ChampionCatalogEntry* champion = application.Catalogs.ChampionsCatalog->GetEntry(id);
        const bool isRepeated = std::ranges::count(champions, champion) > 0;
        if (champion && !isRepeated && std::ranges::any_of(Rewards, showsChampion))
            champions.push_back(champion);
    }
    return champions;
}

void RewardGridModel::ForgetNewChampions() const
{
    for (const Config::ChampionCatalogEntry* champion : GetNewChampions())
        DequeueNewChampion(*user.CurrentPlayer(), champion->id);
}

RewardGridModel PrepareRewardGrid(
    const UserContext& user, ApplicationContext& application, const RewardGridStateModelArgs& args)
{
    PlayerUserData& player = *user.CurrentPlayer();
    std::vector<GridReward> cards =
        CharacterRewardFactory(player, application).GetGridRewards(args.Rewards, args.HaveRewardsBeenClaimed);
    if (args.ShouldClaimRewards)
    {
        for (const Ref<CurrencyData>& reward : args.Rewards)
            ClaimReward(player, application.Banker, *reward);
    }
    if (args.EnqueueHubRewards)
        EnqueueRewards(player, args.Rewards);

    // Some callers do not set the balance that is shown with the cards.
    for (GridReward& card : cards)
    {
        if (card.CharacterRewardData && card.CurrencyData->AmountToShow == 0)
            card.CharacterRewardData->ViewCardBalance = GetCurrencyBalance(player, card.CurrencyData->Id());
    }
    return {user, application, std::move(cards)};
}

ChestStateModel::ChestStateModel(const UserContext& user, ApplicationContext& application,
    const Config::ChestCatalogEntry& chest, const std::optional<std::vector<GridReward>>& rewards, RewardSource source)
    : RewardGridModel(user, application,
          rewards ? *rewards : ChestOpener(*user.CurrentPlayer(), application, application.Banker).OpenChest(chest)),
      user(user)
{
    // The game will ask for the permission to send notifications. One of these notifications announces the next
    // battle chest.
    if (source == RewardSource::BattleChest)
        user.CurrentPlayer()->Notifications->AskForAuthorization = true;
}

List<Ref<ObtainedRewardData>> ChestStateModel::ObtainedRewards() const
{
    return ToObtainedRewardData(RewardGridModel.Rewards);
}

int ChestStateModel::TotalNumberOfChestsOpened() const { return GetTotalNumberOfChestsOpened(*user.CurrentPlayer()); }

bool ChestStateModel::IsInitialTutorialDone() const
{
    return user.CurrentPlayer()->Onboarding->IsInitialTutorialDone();
}

}
