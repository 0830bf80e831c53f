#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Networking
{
struct ArmySchema;
struct GuildFortressDefense;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
struct GameModeSpecification;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class ArmySizeLimitModel;
class GuildsBlacksmithHandler;
class GuildsRaidsHandler;
class HubModel;
class IChampionPositioner;
class TournamentConfig;
class TournamentModifiersModel;
class UserContext;

// An army on the board of a fortress's defence.
class GuildDefenseStateModel
{
public:
    virtual ~GuildDefenseStateModel();

    const Ref<Data::ArmyData> ArmyData;

private:
    const std::unique_ptr<const TournamentConfig> tournament; // whose rules hold here, too
    const std::unique_ptr<const TournamentModifiersModel> modifiers;

public:
    const std::unique_ptr<const Logic::HubModel> HubModel;
    const std::unique_ptr<const Logic::ArmySizeLimitModel> ArmySizeLimitModel;
    const std::unique_ptr<IChampionPositioner> ChampionPositioner;

    bool HideHeroLevels() const;
    const Simulation::GameModeSpecification& GameMode() const;

protected:
    GuildDefenseStateModel(
        const UserContext& user, ApplicationContext& application, Ref<Data::ArmyData> army, bool isOwn);

    const UserContext& user;

private:
    const ApplicationContext& application;
};

// The player's own, as a copy to change.
class GuildDefenseSetupStateModel : public GuildDefenseStateModel
{
public:
    GuildDefenseSetupStateModel(const UserContext& user, ApplicationContext& application);

    void UpdateArmyArtifacts(List<Ref<Data::ArtifactData>> selectedArtifacts);
    void SetSelectedHero(const std::string& selectedHeroId);
    bool IsComplete() const; // as many champions as may fight
};

// Another member's.
class GuildDefenseInspectStateModel : public GuildDefenseStateModel
{
public:
    // Ask `CanInspect` first.
    GuildDefenseInspectStateModel(const UserContext& user, ApplicationContext& application,
        Ref<Networking::GuildFortressDefense> defense, const Simulation::BoardSpecification& board);

    const Ref<Networking::GuildFortressDefense> DefenseData;

    // It has a hero, and this version of the game knows that one.
    static bool CanInspect(const Networking::GuildFortressDefense& defense, const Config::Catalogs& catalogs);
};

// What the game can show of an army from outside: champions and artifacts that it knows, each champion on a tile of its
// own half.
Ref<Data::ArmyData> ToDefenseArmy(Ref<Networking::ArmySchema> formation, const Simulation::BoardSpecification& board,
    const Config::Catalogs& catalogs);

// The places for artifacts in a defence. More open from week to week.
struct DefenseArtifactSlots
{
    int Open = 0;
    std::vector<int> LockedUntil; // the indices of the weeks that open the others
};
DefenseArtifactSlots GetDefenseArtifactSlots(const GuildsBlacksmithHandler& smithy, const GuildsRaidsHandler& raids);

}
