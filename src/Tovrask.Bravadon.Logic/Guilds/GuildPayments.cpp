#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

// Returns the parts of a guild that cost something, as a text: the crest and the name.
std::string Describe(const std::string& name, const GuildCrestData& crest)
{
    return Format("{0}/{1}/{2}/{3}", crest.FrameId, crest.IconId, crest.PatternId, name);
}

}

GuildPayments::GuildPayments(GuildsHandler& guilds, const ApplicationContext& application, const UserContext& user)
    : guilds(guilds),
      application(application),
      user(user),
      earlierBill(guilds.OnGuildInfoChanged.Subscribe(
          [this]
          {
              if (!isResultPending)
                  Settle(/*isSuccessKnown=*/false);
          }))
{
}

GuildPayments::Answer GuildPayments::Found(CreateUpdateGuildParams guild, Price price)
{
    return Buy(/*isFounding=*/true, std::move(guild), std::move(price));
}

GuildPayments::Answer GuildPayments::Change(CreateUpdateGuildParams guild, Price price)
{
    return Buy(/*isFounding=*/false, std::move(guild), std::move(price));
}

GuildPayments::Answer GuildPayments::Buy(bool isFounding, CreateUpdateGuildParams guild, Price price)
{
    if (isResultPending)
    {
        // Only one bill can be stored, so the result of the last request must be known first. SettleAsync may be in a
        // long pause between two attempts to fetch this result. Refresh starts the next attempt at once.
        guilds.Refresh();
        co_return {ApiCallResultType::Timeout};
    }
    const Data::CurrencyData& cost = *price.Prices.front();
    if (cost.Amount > 0)
        StoreBill(isFounding, guild, cost); // SettleAsync takes the price as soon as the result is known.
    isResultPending = true;
    ApiCallResult<Ref<GuildCreateUpdateRequestResult>> result;
    try
    {
        result = co_await (isFounding ? guilds.CreateGuildAsync(guild) : guilds.UpdateGuildAsync(guild));
    }
    catch (...)
    {
        Spawn(SettleAsync(/*isSuccessKnown=*/false)); // The server may still have carried out the request.
        throw;
    }
    const bool isSuccessKnown = result.Response && result.Response->IsSuccess() && guilds.GetGuild();
    Spawn(SettleAsync(isSuccessKnown));
    co_return result;
}

void GuildPayments::StoreBill(bool isFounding, const CreateUpdateGuildParams& guild, const Data::CurrencyData& cost)
{
    const auto bill = New<Data::GuildBillData>();
    bill->IsForFounding = isFounding;
    bill->Guild = Describe(guild.Name, guild.CrestData);
    bill->CurrencyId = cost.Id();
    bill->Amount = cost.Amount;
    Data::PlayerUserData& player = *user.CurrentPlayer();
    player.Social->Guilds->UnpaidBill = bill;
    // The price must be taken even if the game or the device stops before the answer arrives. If the bill cannot be
    // saved, the request is still sent.
    if (application.Players.TrySavePlayer(player))
        GuardOnce([&] { application.Players.SecurePlayer(); });
}

Task<> GuildPayments::SettleAsync(bool isSuccessKnown)
{
    if (!isSuccessKnown)
        co_await guilds.ReloadMembership(); // repeats failed requests, so it does not throw
    isResultPending = false;
    Settle(isSuccessKnown);
}

// If the guild now looks as requested, the price is taken. Otherwise the request has failed and costs nothing.
void GuildPayments::Settle(bool isSuccessKnown)
{
    const Ref<Data::GuildBillData> bill = std::exchange(user.CurrentPlayer()->Social->Guilds->UnpaidBill, nullptr);
    const Ref<GuildInfoFull> guild = guilds.GetGuild();
    if (!bill || !guild || Describe(guild->BaseInfo->Name, guild->BaseInfo->CrestData) != bill->Guild)
        return;

    const auto* currency = application.Catalogs.CurrenciesCatalog->GetEntry(bill->CurrencyId);
    // The player may have spent some of the currency in the meantime.
    const int owned = GetCurrencyBalance(*user.CurrentPlayer(), bill->CurrencyId);
    application.Banker.TryTakeCurrency({currency, std::min(bill->Amount, owned)});
    if (!isSuccessKnown) // The request has ended without a successful answer.
        OnPaidLate.Raise(*bill);
}

}
