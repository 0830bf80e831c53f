#pragma once

#include "LocalServer/Testing/ServerTest.h"
#include "Tools.Content/Testing/AuthoredRules.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

namespace LocalServer::Testing
{

// The game's rules without screens, with what the server configures and a player who has finished the prologue.
// It is Tuesday noon in Greenwich.
class LiveGameTest : public ServerTest, protected Content::Testing::AuthoredRules
{
protected:
    LiveGameTest();

    void LoadConfiguration();       // As a start of the game does.
    void ReachPrestige(int points); // With the leagues, characters and features up to there.
    int Balance(std::string_view currencyId) const;
    void SetZone(const char* zone); // "UTC-5" lies five hours to the east.

    // Takes the place of the server's table. Members have their own names.
    template<class T>
    T& SetTable(Base::Ref<T> Tovrask::Bravadon::BackendConfigs::CdnItemConfigs::*table, std::string_view json)
    {
        return *((*application.Configurations.CdnItemConfigs).*table = Base::ReadJson<T>(json, {.memberNames = true}));
    }
};

}
