#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Armies/IArmySizeLimitModel.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;
class TournamentModifiersModel;
class UserContext;

// What the player has unlocked, changed by the tournament's rules and then by the army's artifacts. With the
// opponent's formation it is as many as that has.
class ArmySizeLimitModel : public IArmySizeLimitModel
{
public:
    ArmySizeLimitModel(const UserContext& user, const ApplicationConfigurations& configurations,
        const Config::Catalogs& catalogs, Ref<Data::ArmyData> army, const TournamentModifiersModel& modifiers,
        bool isUsingOpponentFormation)
        : user(user),
          configurations(configurations),
          catalogs(catalogs),
          army(std::move(army)),
          modifiers(modifiers),
          isUsingOpponentFormation(isUsingOpponentFormation)
    {
    }

    int GetArmySizeLimit() const override;

private:
    const UserContext& user;
    const ApplicationConfigurations& configurations;
    const Config::Catalogs& catalogs;
    const Ref<Data::ArmyData> army;
    const TournamentModifiersModel& modifiers;
    const bool isUsingOpponentFormation;
};

}
