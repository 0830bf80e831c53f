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

float GetChangedHealthRatio(float ratio, float change); // the ratio after damage or healing, from 0 to 1

// A run through the player's dungeon. The hero keeps its health from island to island.
// The player's data can be saved after each function. If the game is then restarted, the dungeon continues from there,
// and nothing is paid or lost twice.
class DungeonStateModel
{
public:
    // Throws if the player has no dungeon.
    DungeonStateModel(const ApplicationContext& application, Ref<Data::PlayerUserData> player);

    const Ref<Data::DungeonEventData> Dungeon;
    Event<const Data::CurrencyData&> OnCurrencyRewardClaimed;

    Data::HeroData& Hero() const;
    List<Ref<Data::ArtifactData>> GetArtifacts() const; // artifacts won in this dungeon, and those of the hero
    DungeonEnterBehaviour GetOnDungeonEnterBehaviour() const;
    bool ShouldForceExitDungeon() const; // true when the dungeon's week is over
    void ExitDungeonEvent();
    void OpenNewDungeon(); // Unlocks the first island.

    // Returns the parameters of the island's tournament. They also contain the modifiers of the whole dungeon, and the
    // limit for the size of the army.
    Ref<Data::TournamentParametersData> GetModifiedTournamentParameters(const Data::DungeonNodeData& node) const;

    // ---- After a battle, in this order ----

    // Updates the map. Returns the states that the fought island and the next islands had before.
    std::vector<Data::DungeonNodeVisualOverrideData> RecalculateNewMap();
    bool AreRewardsPending() const;
    Ref<Data::CurrencyData> AwardRewards(); // Returns the currency among the rewards, or null.
    bool IsVictory() const;                 // true if the last island is won and its tokens are still to be paid
    void SetEventToWon();
    void EndMove(); // A defeat costs health. The last island of a block unlocks the next block.

    // ---- The hero's health ----

    void SetDungeonHeroHealth(); // Gives the hero its dungeon health, because tournaments heal the hero.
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
    void OfferArtifactOnNextNodes(const Data::DungeonNodeData& node);
    void TryUnlockNewStage();
    void DamagePlayer(float ratio);
    void HealHero(float ratio);
    float ChangeHealth(float ratioChange);

    const ApplicationContext& application;
    const Ref<Data::PlayerUserData> player;
};

}
