#pragma once

#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Data
{
struct GuildBillData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Founds and changes guilds. The price is taken after the server has carried out the request, even if its answer was
// lost or the game was closed before the answer arrived. Until then, the bill is stored in the saved player.
class GuildPayments : public TaskOwner
{
public:
    using Answer = GuildsHandler::Answer<Networking::GuildCreateUpdateRequestResult>;

    // Raised if a price was taken, but the caller got no successful answer.
    Event<const Data::GuildBillData&> OnPaidLate;

    GuildPayments(GuildsHandler& guilds, const ApplicationContext& application, const UserContext& user);
    ~GuildPayments() { EndTasks(); }

    Answer Found(Networking::CreateUpdateGuildParams guild, Price price);
    Answer Change(Networking::CreateUpdateGuildParams guild, Price price);

private:
    Answer Buy(bool isFounding, Networking::CreateUpdateGuildParams guild, Price price);
    void StoreBill(bool isFounding, const Networking::CreateUpdateGuildParams& guild, const Data::CurrencyData& cost);
    Task<> SettleAsync(bool isSuccessKnown); // If the success is not known, fetches the guild first.
    void Settle(bool isSuccessKnown);

    GuildsHandler& guilds;
    const ApplicationContext& application;
    const UserContext& user;
    bool isResultPending = false; // true until the result of a request is known
    Subscription earlierBill;
};

}
