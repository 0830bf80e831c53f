#pragma once

namespace Tovrask::Bravadon::Config
{
struct SkipTutorialConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

class TutorialOverlayModel
{
public:
    TutorialOverlayModel(
        const Config::SkipTutorialConfig& skipTutorialConfig, ApplicationContext& application, const UserContext& user)
        : skipTutorialConfig(skipTutorialConfig), application(application), user(user)
    {
    }

    bool SkipTutorialButtonVisible() const;

    // Replaces the player by a prepared one who has finished the tutorial with the same hero. The name, the identity
    // and everything that was earned until now are kept.
    void SkipTutorial();
    static void FixSerializedDatesAfterCopyingTemplateState(Data::PlayerUserData& player);

private:
    const Config::SkipTutorialConfig& skipTutorialConfig;
    ApplicationContext& application;
    const UserContext& user;
};

}
