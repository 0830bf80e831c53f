#pragma once

#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

namespace Tovrask::Native::AndroidInterface::Testing
{

// Replaces the device in a test. Records the calls and returns the answers that the test has set. Getters of objects
// return this activity itself.
//   activity.answers["isStoreAvailable"] = true;
//   activity.Tell("_OnBuyComplete", R"({"id": "gems"})");
//   EXPECT_EQ(activity.TakeCalls(), "startBuying(gems, , )");
class FakeActivity : public IActivity
{
public:
    std::map<std::string, NativeValue, std::less<>> answers; // by method

    NativeValue Call(std::string_view method, const NativeValues& arguments) override;

    // Returns the calls since the last TakeCalls, for example "isAvailable() setReminder(id, text, 5, True, 6)".
    std::string TakeCalls() { return std::exchange(calls, {}); }

    // Delivers the message at once. On a device, a message arrives one frame later.
    void Tell(std::string_view message, const std::string& text = {}, std::string_view object = "NativeInterface")
    {
        manager.Deliver(object, message, text);
    }

private:
    AndroidPluginManager manager{*this};
    std::string calls;
};

}
