#pragma once

#include "Tovrask.Bravadon.Logic/DeveloperMenus/DebugUserStateLoader.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class LogsSender;
class UserContext;

// The quick actions of the developer's screen.
class DeveloperMenuStateModel
{
public:
    DeveloperMenuStateModel(
        const UserContext& user, ApplicationContext& application, const Config::DeveloperConfig& developerConfig)
        : user(user), application(application), loader(application, developerConfig)
    {
    }

    Event<>& OnSetUserState() { return loader.OnApplyUserState; }

    bool SkipTutorialButtonVisible() const;
    void SendLogs(const LogsSender& sender) const;
    void SkipTutorial() { loader.SetStateAfterTutorial(); }
    void UnlockAndObtainAll();
    void GiveCoins();

private:
    Data::PlayerUserData& CurrentPlayer() const;

    const UserContext& user;
    ApplicationContext& application;
    DebugUserStateLoader loader;
};

}
