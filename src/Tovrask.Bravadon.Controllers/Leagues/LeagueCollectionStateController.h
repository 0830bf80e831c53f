#pragma once

#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueCollectionStateModel.h"
#include "Tovrask.Bravadon.Views/Leagues/LeagueCollectionStateUiView.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
}

namespace Tovrask::Bravadon::Controllers
{

class LeagueCollectionStateController : public StateController<Views::LeagueCollectionStateUiView>
{
public:
    LeagueCollectionStateController(Controllers::Context& context, LeagueCollectionStateArgs args);

    Event<std::string, bool> OnEntryCardClicked; // the entry's id, and whether the player has this entry

    const Logic::LeagueCollectionStateModel& Model() const { return model; }

protected:
    void OnCreate() override;

private:
    using Entry = Data::LeagueCollectionEntryData;

    Data::LeagueCollectionViewData MakeViewData();
    std::vector<Entry> MakeHeroEntries();
    std::vector<Entry> MakeChampionEntries();
    std::vector<Entry> MakeArtifactEntries();
    const Config::ArtifactViewConfig& LoadArtifact(const std::string& id);
    void ShowHeroDetails(const Entry& hero, Host::SceneObject& card);
    void ShowChampionDetails(const Entry& champion, Host::SceneObject& card);
    void ShowArtifactDetails(const Entry& artifact, Host::SceneObject& card);

    const Logic::LeagueCollectionStateModel model;
    const bool triggerLeagueUnlocked;
};

}
