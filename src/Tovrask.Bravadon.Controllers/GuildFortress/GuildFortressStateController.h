#pragma once

#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildHouseStateController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildFortressStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildFortressUpgradeViews.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildFortressViews.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildRaidViews.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen of the guild's fortress. If the player is no longer in a guild, the guild tab opens instead.
template<class TUiView>
class GuildFortressStateController : public GuildHouseStateController<TUiView>
{
protected:
    using GuildHouseStateController<TUiView>::GuildHouseStateController;

    void ScheduleFortressSynchronization()
    {
        const auto guild = this->Guilds().GetGuild();
        const std::string guildId = guild ? guild->BaseInfo->GuildId : ""; // Without a guild, nothing is synchronized.
        this->ScheduleInGuild({
            AutoOpenHelper::SyncFortressConfig(this->Context(), this->Machine()),
            AutoOpenHelper::SyncFortressInfo(guildId, this->Context(), this->Machine()),
        });
    }
};

// Shows the guild's fortress, its stash and the defences of its members.
class GuildDefenseStateController
    : public GuildFortressStateController<Views::GuildDefenseStateUiView>,
      public ITabNavigation
{
public:
    explicit GuildDefenseStateController(Controllers::Context& context);

    TabFamily GetNavigationType() const override { return TabFamily::Fortress; }

protected:
    void OnCreate() override;
    void OnIdle() override;

private:
    void UpdateViewData();
    void PlayFortressProgress();
    void OnUpdateFortressProgress(float newRunesAmount);
    void OpenDefenseFormationScreen(const std::string& socialId);

    Logic::GuildFortressStateModel model;
    int runesForNextLevel = 0; // a copy, because the fortress's data may be cleared during the animation of the runes
};

// The screen where members give runes to upgrade the fortress.
class GuildFortressUpgradeStateController : public GuildFortressStateController<Views::GuildFortressUpgradeStateUiView>
{
public:
    explicit GuildFortressUpgradeStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnIdle() override;
    void OnBackButtonPressed() override { PopState(); }

private:
    void ShowLevels();
    void PlayProgress();
    void SendContribution();
    void UpdateRunesText(float newRunesAmount);

    const Logic::GuildFortressStateModel model;
    bool areLevelsShown = false;
    int runesForNextLevel = 0;
};

// The screen where members scout for the fortresses of other guilds.
class GuildRaidStateController : public GuildFortressStateController<Views::GuildRaidStateUiView>, public ITabNavigation
{
public:
    explicit GuildRaidStateController(Controllers::Context& context);

    TabFamily GetNavigationType() const override { return TabFamily::Fortress; }

protected:
    void OnCreate() override;
    void OnIdle() override;

private:
    void ShowRaidDays();
    void HandleScoutButtonClicked();
    void SetCandidatesViewData(const List<Ref<Networking::GuildRaidCandidate>>& raidCandidates);

    bool hasAlreadyScouted = false;
};

}
