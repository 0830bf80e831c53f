#include "Tovrask.Bravadon.Controllers/HallOfFame/HallOfFameStateController.h"

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/HallOfFame/HallOfFameScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

HallOfFameStateController::HallOfFameStateController(Controllers::Context& context, Data::HallOfFameType type)
    : StateController(context, "HallOfFameState", ScreenType::Opaque),
      model(context.Application, FlagsOf(context), type)
{
}

void HallOfFameStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().SetType(model.Type);
    Listen(UiView().CloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().SeasonEntryClicked, &HallOfFameStateController::OnSeasonEntryClicked);
    schedule = {std::make_shared<AutoOpen>(
        "LoadingState", [this] { return !model.IsFetched(); }, [this] { Fetch(); })};
}

void HallOfFameStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (!model.IsFetched() || isFilled)
        return; // The schedule fetches missing data. Afterwards, this screen comes to the front again.

    isFilled = true;
    UiView().SetSeasons(model.GetSeasons({Context().Application.Catalogs, AssetFactory()}));
}

void HallOfFameStateController::Fetch()
{
    PushState(NewLoadingState(Context(),
        {
            .AsyncLoader = model.Loader(),
            .LoaderName = "HallOfFame",
            .OnAbortRetry = [&context = Context()] { context.NavigationController->OpenHomeStateOrTournament(); },
        }));
}

void HallOfFameStateController::OnSeasonEntryClicked(const Data::HallOfFameSeasonEntryViewData& entry)
{
    if (entry.Id.empty())
        return; // The backend has sent no id for this entry.

    const bool isGuild = !entry.PlayerViewData;
    if (isGuild) // Without a connection, the guild's screen shows an error and closes.
        PushState(NewGuildInfoState(Context(), {.GuildId = entry.Id, .PreviousStateId = Id()}));
    else if (Need(Context().Application.Social).IsSocialAvailable())
        PushState(NewPlayerProfileStatsState(Context(), {.SocialId = entry.Id, .PreviousScreenId = Id()}));
}

State NewHallOfFameState(Context& context, Data::HallOfFameType type)
{
    return std::make_shared<HallOfFameStateController>(context, type);
}

}
