#pragma once

namespace Tovrask::Bravadon::Config
{
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// Gives a new player a hero and the first champions, and starts the prologue.
class TutorialHeroSelectionStateModel
{
public:
    TutorialHeroSelectionStateModel(const UserContext& user, ApplicationContext& application);

    void SetDefaultQualitySettings();
    void InitializeTutorial(const Config::HeroCatalogEntry& selectedHero);

private:
    void SelectHero(const Config::HeroCatalogEntry& hero);
    void SetDefaultAvatar(); // equips a random avatar and a random frame
    void CreateTutorialTournament();

    Data::PlayerUserData& player;
    ApplicationContext& application;
};

}
