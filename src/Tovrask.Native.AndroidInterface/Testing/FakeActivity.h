#pragma once

#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

namespace Tovrask::Native::AndroidInterface::Testing
{

// The device's side as a test wants it: it writes down the calls, answers what the test says, and hands itself out
// through all getters of objects.
//   activity.answers["isStoreAvailable"] = true;
//   activity.Tell("_OnBuyComplete", R"({"id": "gems"})");
//   EXPECT_EQ(activity.TakeCalls(), "startBuying(gems, , )");
class FakeActivity : public IActivity
{
public:
    std::map<std::string, NativeValue, std::less<>> answers; // by method

    NativeValue Call(std::string_view method, const NativeValues& arguments) override;

    // "isAvailable() setReminder(id, text, 5, true, 6)"
    std::string TakeCalls() { return std::exchange(calls, {}); }

    // At once, where the real one comes a frame later.
    void Tell(std::string_view message, const std::string& text = {}, std::string_view object = "NativeInterface")
    {
        manager.Deliver(object, message, text);
    }

private:
    AndroidPluginManager manager{*this};
    std::string calls;
};

}
