#include "Tovrask.Bravadon.Logic/Adjustments/PlayerUserAdjuster.h"

#include "Base/Hash.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"
#include "Tovrask.Bravadon.Logic/Adjustments/AdjusterRewardClaimer.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr std::string_view UnsavedGiftKey = "PlayerUserAdjuster.UnsavedGift";
constexpr std::string_view SaveWithoutGiftKey = "PlayerUserAdjuster.SaveWithoutGift";

Host::PreferenceStore& Notes() { return Host::Platform::Current().preferences.Open("PlayerPrefs"); }

std::string NoteOf(std::string_view key)
{
    const std::string* note = Notes().TryGet(key);
    return note ? *note : "";
}

}

PlayerUserAdjuster::PlayerUserAdjuster(UserContext& user, ApplicationContext& application)
    : user(user), application(application)
{
    // The game must also start if the notes cannot be written.
    Guard(
        [this]
        {
            RecordSavedGift();
            // If the note still exists, the last run of the game ended before the gift was saved. The backend sends the
            // gift again.
            Notes().Remove(UnsavedGiftKey);
        });
}

// Returns true if the gift was granted.
bool PlayerUserAdjuster::ParseAdjustments(const Networking::AdjustmentSchemaResponse& adjustment)
{
    RecordSavedGift(); // The player may have been saved since the last gift.
    Data::PlayerUserData& player = *user.CurrentPlayer();
    // During the tutorial, a gift could get lost, because skipping the tutorial replaces the player's data.
    const bool canKeepGift = !player.IsTemporary && player.Onboarding->IsInitialTutorialDone();
    const bool isOtherGiftUnsaved = !NoteOf(UnsavedGiftKey).empty();
    if (!canKeepGift || isOtherGiftUnsaved)
        return false;

    const AdjusterRewardClaimer claimer(player, application, application.Banker);
    const Adjuster adjuster{.SupportedValues = claimer.GetAllSupportedRewardIds()};
    const std::vector<RewardPack> packs = adjuster.ParseAdjustments(&adjustment);
    if (packs.empty())
        return false; // The gift was granted before, or this version does not support its rewards.

    NoteUnsavedGift(adjustment.AdjustmentId);
    claimer.Claim(packs);
    player.AppliedAdjustment = true;
    application.Players.TrySavePlayer(player);
    RecordSavedGift();
    return true;
}

// If the game ends before the player is saved, the save still has this hash. Then the gift is granted again.
void PlayerUserAdjuster::NoteUnsavedGift(const std::string& giftId) const
{
    Notes().Set(SaveWithoutGiftKey, HashOfSave());
    Notes().Set(UnsavedGiftKey, giftId);
}

void PlayerUserAdjuster::RecordSavedGift()
{
    const std::string id = NoteOf(UnsavedGiftKey);
    if (id.empty() || NoteOf(SaveWithoutGiftKey) == HashOfSave())
        return; // There is no new gift, or the save does not contain its rewards yet.

    Adjuster::SaveId(id);
    Notes().Remove(UnsavedGiftKey);
}

std::string PlayerUserAdjuster::HashOfSave() const { return Sha256(application.Players.GetLiteral().value_or("")); }

}
