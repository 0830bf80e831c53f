#include "Tovrask.Bravadon.Logic/Startup/RetiredContent.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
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

// An opponent cannot fight without one, so the first of the catalog steps in.
void ReplaceUnknownHero(const ArmyData& army, const Config::HeroesCatalog& heroes)
{
    if (army.Hero && !heroes.GetEntry(army.Hero->Id))
        army.Hero->Id = heroes.GetEntryAt(0)->id;
}

void RemoveFromBoards(PlayerUserData& player, const Config::Catalogs& catalogs)
{
    const auto isUnknown = [&](const Ref<PlacedChampionData>& placed)
    { return !catalogs.GetChampionOrMinionEntry(placed->Id); };
    player.Army->Champions.RemoveIf(isUnknown);
    for (const auto& [id, decks] : player.ArmyDecksRepository->ArmyDecks)
        for (const Ref<ArmyData>& deck : decks->Decks)
            deck->Champions.RemoveIf(isUnknown);
    for (const Ref<TournamentData>& tournament : player.Tournaments)
        for (const Ref<TournamentOpponentData>& opponent : tournament->Opponents)
            for (const Ref<BattleData>& battle : opponent->Battles)
            {
                battle->Army->Champions.RemoveIf(isUnknown);
                ReplaceUnknownHero(*battle->Army, *catalogs.HeroesCatalog);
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
    player.DailyDeals.RemoveIf([](const auto& deal) { return !CanBeSold(deal.Get()); });
    player.RewardTrack->RewardTrackItems.RemoveIf([](const auto& item) { return !item || !item->CatalogEntry; });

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
