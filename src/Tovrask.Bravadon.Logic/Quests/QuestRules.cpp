#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"

namespace Tovrask::Bravadon::Logic
{

using Data::GameTaskData;

List<Ref<GameTaskData>> GetAllActiveQuests(const Data::PlayerUserData& player)
{
    List<Ref<GameTaskData>> all;
    if (!player.Quests || !player.Quests->DailyQuests) // Before the first daily reset, the player has no quests.
        return all;

    all.AddRange(player.Quests->DailyQuests);
    all.AddRange(player.Quests->WeeklyQuests);
    all.AddRange(player.Quests->GuildQuests);
    return all;
}

void UpdateOpenChestGameTasks(const Data::PlayerUserData& player)
{
    for (const Ref<GameTaskData>& quest : GetAllActiveQuests(player))
        quest->OnOpenChest();
}

}
