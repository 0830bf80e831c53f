#pragma once

#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct HeroData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

enum class DungeonEnterBehaviour
{
    DungeonMovement,
    NewDungeon,
    HardRefreshMap,
};

float GetChangedHealthRatio(float ratio, float change); // as damage and healing leave it, from 0 to 1

// A run through the player's dungeon. The health lasts from island to island.
//
// Each operation leaves the player as it may be saved: a restarted game goes on from there, and nothing is paid or
// lost twice.
class DungeonStateModel
{
public:
    DungeonStateModel(
        const ApplicationContext& application, Ref<Data::PlayerUserData> player); // Throws without a dungeon.

    const Ref<Data::DungeonEventData> Dungeon;
    Event<const Data::CurrencyData&> OnCurrencyRewardClaimed;

    Data::HeroData& Hero() const;
    List<Ref<Data::ArtifactData>> GetArtifacts() const; // as on a board: those won here, and what the hero brings
    DungeonEnterBehaviour GetOnDungeonEnterBehaviour() const;
    bool ShouldForceExitDungeon() const; // Its week is over.
    void ExitDungeonEvent();
    void OpenNewDungeon(); // Its first island can be fought.

    // The island's own rules, those of the whole dungeon, and the size of the army.
    Ref<Data::TournamentParametersData> GetModifiedTournamentParameters(const Data::DungeonNodeData& node) const;

    // ---- After a battle, in this order ----

    // Answers what the map showed before. The last island stays as it is: it is fought until it is won.
    std::vector<Data::DungeonNodeVisualOverrideData> RecalculateNewMap();
    bool AreRewardsPending() const;
    Ref<Data::CurrencyData> AwardRewards(); // Answers the currency among them; null for none.
    bool IsVictory() const;                 // The last island is won, and its tokens are still owed.
    void SetEventToWon();
    void EndMove(); // A defeat costs health, and the last island of a block opens the next one.

    // ---- The hero's health ----

    void SetDungeonHeroHealth(); // Tournaments heal the army's hero.
    float GetHealthChange() const;
    void ClearHealthChangesInLastBattle();

    bool IsPlayerDead() const { return Dungeon->HeroHealthRatio <= 0; }
    bool CanRevive() const { return Dungeon->CanRevive(); }
    int GetReviveHealPercentage() const;
    int GetRevivePriceAmount() const;
    void ReviveHero();

private:
    bool IsLastNodeBattle() const;
    Ref<Data::DungeonNodeData> GetTargetNode() const;
    void TryUnlockNewStage();
    void DamagePlayer(float ratio);
    void HealHero(float ratio);
    float ChangeHealth(float ratio); // Answers by how much health.

    const ApplicationContext& application;
    const Ref<Data::PlayerUserData> player;
};

}
