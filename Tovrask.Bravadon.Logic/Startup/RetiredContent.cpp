#include "Tovrask.Bravadon.Logic/Startup/RetiredContent.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;

namespace
{
bool Exists(const Ref<CurrencyData>& goods) { return goods && goods->Entry; }

bool CanBeSold(const DailyDealData* deal)
{
    if (!deal || !Exists(deal->Price))
        return false;
    if (const auto* chest = dynamic_cast<const ChestDailyDealData*>(deal))
        return chest->Chest != nullptr;
    if (const auto* cards = dynamic_cast<const ChampionDailyDealData*>(deal))
        return cards->Champion != nullptr;
    if (const auto* cards = dynamic_cast<const HeroDailyDealData*>(deal))
        return cards->Hero != nullptr;
    return Exists(As<CurrencyDailyDealData>(deal)->Reward);
}

bool CanBeClaimed(const BattlePassRewardData* reward)
{
    if (const auto* chest = dynamic_cast<const ChestBattlePassRewardData*>(reward))
        return chest->Chest != nullptr;
    if (const auto* cards = dynamic_cast<const ChampionBattlePassRewardData*>(reward))
        return cards->Champion != nullptr;
    if (const auto* cards = dynamic_cast<const HeroBattlePassRewardData*>(reward))
        return cards->Hero != nullptr;
    return reward && Exists(As<CurrencyBattlePassRewardData>(reward)->Currency);
}

// A quest that has no text any more would keep the others from being shown.
bool CanBeShown(const GameTaskData& quest, const Config::Catalogs& catalogs)
{
    const auto isKnown = [](const std::string& id, const auto& catalog) { return id.empty() || catalog.GetEntry(id); };
    const auto* battles = dynamic_cast<const FormationConditionGameTaskData*>(&quest);
    return catalogs.GameTasksCatalog->GetEntry(quest.Id) &&
           (!battles || (isKnown(battles->ChampionCondition, *catalogs.ChampionsCatalog) &&
                            isKnown(battles->HeroCondition, *catalogs.HeroesCatalog) &&
                            isKnown(battles->OriginCondition, *catalogs.OriginsCatalog) &&
                            isKnown(battles->ClassCondition, *catalogs.ClassesCatalog)));
}

// An opponent cannot fight without one, so the first of the catalog steps in.
void ReplaceUnknownHero(const ArmyData& army, const Config::HeroesCatalog& heroes)
{
    if (army.Hero && !heroes.GetEntry(army.Hero->Id))
        army.Hero->Id = heroes.GetEntryAt(0)->id;
}

// A battle could not begin with them.
void RemoveUnknownParts(ArmyData& army, const Config::Catalogs& catalogs)
{
    army.Champions.RemoveIf([&](const auto& placed) { return !catalogs.GetChampionOrMinionEntry(placed->Id); });
    for (List<Ref<ArtifactData>>* artifacts : {&army.Artifacts, &army.HeroArtifacts})
        artifacts->RemoveIf([&](const auto& artifact) { return !catalogs.ArtifactsCatalog->GetEntry(artifact->Id); });
    army.BattleModifiers.RemoveIf(
        [&](const auto& modifier) { return !catalogs.BattleModifiersCatalog->GetEntry(modifier->Id); });
}

void RemoveFromOpponents(const List<Ref<TournamentOpponentData>>& opponents, const Config::Catalogs& catalogs)
{
    for (const Ref<TournamentOpponentData>& opponent : opponents)
        for (const Ref<BattleData>& battle : opponent->Battles)
        {
            RemoveUnknownParts(*battle->Army, catalogs);
            ReplaceUnknownHero(*battle->Army, *catalogs.HeroesCatalog);
        }
}

void RemoveFromBoards(PlayerUserData& player, const Config::Catalogs& catalogs)
{
    RemoveUnknownParts(*player.Army, catalogs);
    for (const auto& [id, decks] : player.ArmyDecksRepository->ArmyDecks)
        for (const Ref<ArmyData>& deck : decks->Decks)
            RemoveUnknownParts(*deck, catalogs);

    for (const Ref<TournamentData>& tournament : player.Tournaments)
        RemoveFromOpponents(tournament->Opponents, catalogs);
    for (const Ref<EventBaseData>& event : GetAllEvents(player.Events))
        if (const auto* withOpponents = dynamic_cast<const EventData*>(event.Get()))
            RemoveFromOpponents(withOpponents->Opponents, catalogs);
}

// The journey goes on. An island that is gone looks like the first of the catalog.
void RemoveFromDungeon(DungeonEventData& dungeon, const Config::Catalogs& catalogs)
{
    dungeon.Artifacts.RemoveIf(
        [&](const auto& artifact) { return !catalogs.ArtifactsCatalog->GetEntry(artifact->Id); });
    for (const Ref<DungeonBlockData>& block : dungeon.Map->Blocks)
        for (const Ref<DungeonNodeData>& node : block->Nodes)
        {
            RemoveFromOpponents(node->Opponents, catalogs);
            if (!catalogs.DungeonIslandsCatalog->GetEntry(node->IslandId))
                node->IslandId = catalogs.DungeonIslandsCatalog->GetEntryAt(0)->id;
        }
}

// The tier stays, empty: its place in the list says how many points it needs.
void RemoveFromPass(List<Ref<BattlePassRewardData>>& tiers)
{
    for (Ref<BattlePassRewardData>& reward : tiers)
        if (!CanBeClaimed(reward.Get()))
            reward = nullptr;
}
}

void RemoveRetiredContent(PlayerUserData& player, const Config::Catalogs& catalogs)
{
    RemoveFromBoards(player, catalogs);
    if (player.Events && player.Events->DungeonEvent && player.Events->DungeonEvent->Map)
        RemoveFromDungeon(*player.Events->DungeonEvent, catalogs);
    player.DailyDeals.RemoveIf([](const auto& deal) { return !CanBeSold(deal.Get()); });
    player.RewardTrack->RewardTrackItems.RemoveIf([](const auto& item) { return !item || !item->CatalogEntry; });

    for (auto* quests : {&player.Quests->DailyQuests, &player.Quests->WeeklyQuests, &player.Quests->GuildQuests})
        quests->RemoveIf([&](const auto& quest) { return !CanBeShown(*quest, catalogs); });

    if (player.BattlePass)
    {
        RemoveFromPass(player.BattlePass->FreeRewards);
        RemoveFromPass(player.BattlePass->PremiumRewards);
    }

    for (const Ref<EventBaseData>& event : GetAllEvents(player.Events))
        if (event && !Exists(event->RestoreEnergyPrice))
            event->RestoreEnergyPrice = nullptr;
}
}
