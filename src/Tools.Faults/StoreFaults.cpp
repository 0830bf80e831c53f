#include "Base/Format.h"
#include "Base/Json.h"
#include "Base/MainLoop.h"
#include "Host/Preferences.h"
#include "LocalDevice/MethodTable.h"
#include "Tools.Faults/Fault.h"
#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"
#include "Tovrask.Store/StorePacks.h"

namespace Faults
{

using namespace Base;
using Tovrask::Native::AndroidInterface::AndroidPluginManager;
using Tovrask::Native::AndroidInterface::IActivity;

namespace
{

constexpr const char* AtOnce = "at once";
constexpr const char* Late = "late";
constexpr const char* Twice = "twice";
constexpr const char* Never = "never in this run of the game";
constexpr const char* FaultyAnswers[] = {Late, Twice, Never};

// The store takes the money, but its answer reaches the game late, twice, or only after a restart.
class OneStoreAnswer : public Fault
{
public:
    using Fault::Fault;

    void OnGame(Traveller& traveller) override
    {
        const auto store =
            AndroidPluginManager::Instance().ActivityCall<std::shared_ptr<IActivity>>("getPurchaseManagerWrapper");
        // Replaces the method that the game calls to buy a product.
        dynamic_cast<LocalDevice::MethodTable&>(*store).Add("startBuying",
            [this, &traveller](const std::string& product) { Sell(traveller, product, ChooseAnswer()); });
    }

private:
    // Each faulty answer counts as one moment. At most one of them is chosen.
    std::string_view ChooseAnswer()
    {
        std::string_view chosenAnswer = AtOnce;
        for (const char* answer : FaultyAnswers)
        {
            if (moments.ShouldHappen(Format("the store answers {0}", answer)))
                chosenAnswer = answer;
        }
        return chosenAnswer;
    }

    void Sell(Traveller& traveller, const std::string& product, std::string_view answer)
    {
        Tovrask::Store::StoreManagerBuyCompleteData purchase;
        purchase.Id = product;
        purchase.ReceiptData = "receipt of " + product;
        purchase.TransactionId = purchase.ReceiptData;
        const std::string json = WriteJson(&purchase);
        // The store keeps each purchase in this file until the game confirms it.
        traveller.Game().test.platform.preferences.Open("Purchases").Set(purchase.ReceiptData, json);

        const auto sendAnswer = [json]
        { AndroidPluginManager::SendMessage("NativeInterface", "_OnBuyComplete", json); };
        if (answer == Never)
        {
            traveller.Kill(traveller.Game().Files()); // The next run of the game finds the purchase in the file.
            return;
        }
        if (answer == Late)
        {
            lateAnswer = MainLoop::After(TimeSpan::FromMinutes(1), sendAnswer);
            return;
        }
        sendAnswer();
        if (answer == Twice)
            sendAnswer();
    }

    Timer lateAnswer;
};

}

std::unique_ptr<Fault> StoreAnswer(Moments& moments) { return std::make_unique<OneStoreAnswer>(moments); }

}
