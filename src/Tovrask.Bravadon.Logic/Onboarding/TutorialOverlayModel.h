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

    // The player becomes one who has played the tutorial with the same hero, and keeps name, identity and all that was
    // earned until now.
    void SkipTutorial();
    static void FixSerializedDatesAfterCopyingTemplateState(Data::PlayerUserData& player);

private:
    const Config::SkipTutorialConfig& skipTutorialConfig;
    ApplicationContext& application;
    const UserContext& user;
};

}
