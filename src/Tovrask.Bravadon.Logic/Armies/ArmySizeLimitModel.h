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

// The limit is the army size that the player has unlocked, changed by the tournament's rules and then by the army's
// artifacts. If the player uses the opponent's formation, the size of this formation is the limit.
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
