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
    const std::unique_ptr<const TournamentConfig> tournament; // the tournament whose rules also apply to a defence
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

// The player's own defence, as a copy that can be changed.
class GuildDefenseSetupStateModel : public GuildDefenseStateModel
{
public:
    GuildDefenseSetupStateModel(const UserContext& user, ApplicationContext& application);

    void UpdateArmyArtifacts(List<Ref<Data::ArtifactData>> selectedArtifacts);
    void SetSelectedHero(const std::string& selectedHeroId);
    bool IsComplete() const; // true if the army has as many champions as allowed
};

// The defence of another member.
class GuildDefenseInspectStateModel : public GuildDefenseStateModel
{
public:
    // Call `CanInspect` first.
    GuildDefenseInspectStateModel(const UserContext& user, ApplicationContext& application,
        Ref<Networking::GuildFortressDefense> defense, const Simulation::BoardSpecification& board);

    const Ref<Networking::GuildFortressDefense> DefenseData;

    // Returns true if the defence has a hero that exists in this version of the game.
    static bool CanInspect(const Networking::GuildFortressDefense& defense, const Config::Catalogs& catalogs);
};

// Converts an army that the server has sent. Leaves out unknown champions and artifacts, and champions that do not
// stand on a free tile of their own half.
Ref<Data::ArmyData> ToDefenseArmy(Ref<Networking::ArmySchema> formation, const Simulation::BoardSpecification& board,
    const Config::Catalogs& catalogs);

// The slots for artifacts in a defence. More slots open from week to week.
struct DefenseArtifactSlots
{
    int Open = 0;
    std::vector<int> LockedUntil; // indices of the weeks in which the other slots open
};
DefenseArtifactSlots GetDefenseArtifactSlots(const GuildsBlacksmithHandler& smithy, const GuildsRaidsHandler& raids);

}
