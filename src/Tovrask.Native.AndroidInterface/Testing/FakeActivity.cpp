#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"

#include "Base/Format.h"

#include <algorithm>

namespace Tovrask::Native::AndroidInterface::Testing
{

namespace
{

constexpr std::string_view ObjectGetters[] = {"getAdManager", "getAuthentication", "getComplianceManagerWrapper",
    "getGameCenter", "getLoadingScreen", "getPromoNewsManager", "getPurchaseManagerWrapper", "getShowboardPlugin",
    "getUserSupportBinding"};

struct ToText
{
    std::string operator()(std::monostate) const { return "null"; }
    std::string operator()(const std::shared_ptr<IActivity>&) const { return "object"; }
    std::string operator()(const std::vector<uint8_t>& bytes) const { return {bytes.begin(), bytes.end()}; }
    std::string operator()(const std::vector<std::string>& texts) const
    {
        std::string all;
        for (const std::string& text : texts)
            all += (all.empty() ? "" : "|") + text;
        return all;
    }
    std::string operator()(const auto& value) const { return Format("{0}", value); }
};

}

NativeValue FakeActivity::Call(std::string_view method, const NativeValues& arguments)
{
    std::string list;
    for (const NativeValue& argument : arguments)
        list += (list.empty() ? "" : ", ") + std::visit(ToText(), argument);
    calls += (calls.empty() ? "" : " ") + std::string(method) + "(" + list + ")";

    const auto answer = answers.find(method);
    if (answer != answers.end())
        return answer->second;
    if (std::ranges::find(ObjectGetters, method) != std::end(ObjectGetters))
        return std::shared_ptr<IActivity>(std::shared_ptr<void>(), this); // does not own the object
    return {};
}

}
