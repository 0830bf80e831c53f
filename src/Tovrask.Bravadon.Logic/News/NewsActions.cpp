#include "Tovrask.Bravadon.Logic/News/NewsActions.h"

#include "Base/Json.h"
#include "Base/JsonText.h"

namespace Tovrask::Bravadon::Logic
{

using Data::ShopSectionType;

namespace
{

bool IsWebAddress(std::string_view url) { return url.starts_with("http://") || url.starts_with("https://"); }

bool LiesUnder(std::string_view url, std::string_view address)
{
    if (address.ends_with('/'))
        address.remove_suffix(1);
    if (!IsWebAddress(address) || !url.starts_with(address))
        return false;

    // Without this check, https://example.com.other.com would lie under https://example.com.
    url.remove_prefix(address.size());
    return url.empty() || url.find_first_of("/?#") == 0;
}

Ref<PayloadMetadata> ReadPayload(const std::string& json)
{
    const Ref<PayloadMetadata> payload = ReadJson<PayloadMetadata>(json);
    if (!payload)
        throw ArgumentException("payload is null or invalid!");
    return payload;
}

std::string TrimQuotes(const std::string& text)
{
    const size_t first = text.find_first_not_of('"');
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of('"') - first + 1);
}

// Returns the member's text, or its digits if the member is a number. Returns an empty text if the member is missing.
std::string_view GetMember(const JsonText& json, std::string_view name)
{
    const JsonValue& object = json[0];
    if (object.kind != JsonValue::Kind::Object)
        return {};

    // The object is followed by its keys, each with its value. `next` is the index behind a value.
    for (uint32_t key = 1; key < object.next; key = json[key + 1].next)
        if (json.TextOf(json[key]) == name)
            return json.TextOf(json[key + 1]);
    return {};
}

// Reads a payload such as {"value": "Chests"} or {"value": 3}. An unknown section counts as the daily deals.
ShopSectionType ReadShopSection(const std::string& payload)
{
    const JsonText json(payload);
    return TryGetShopSection(GetMember(json, "value")).value_or(ShopSectionType::DailyDeals);
}

std::optional<NewsAction> TryReadLink(const std::string& payload)
{
    std::string url = ReadPayload(payload)->Value;
    if (url.starts_with("//")) // Such a link leads to another site.
        url.insert(0, "https:");
    const bool isExternal = !url.starts_with('/');
    if (isExternal && !IsWebAddress(url))
        return std::nullopt;
    return OpenUrlAction{url, isExternal};
}

}

std::optional<ShopSectionType> TryGetShopSection(std::string_view nameOrNumber)
{
    // The names have the same order as the values of ShopSectionType.
    constexpr std::string_view names[] = {
        "BattlePass", "SpecialOffers", "DailyDeals", "Chests", "GoldOffers", "PremiumCurrencies", "SoftCurrencies"};
    for (size_t section = 0; section < std::size(names); ++section)
        if (nameOrNumber == names[section] || nameOrNumber == std::to_string(section))
            return static_cast<ShopSectionType>(section);
    return std::nullopt;
}

std::optional<NewsAction> TryReadNewsAction(const NewsPageMessage& message, std::string_view newsAddress)
{
    if (!LiesUnder(message.pageUrl, newsAddress))
        return std::nullopt;

    using namespace NewsActionTypes;
    const std::string& action = message.action;
    const std::string& payload = message.payload; // The format depends on the action.
    if (action == WebAppReady)
        return NewsReadyAction{};
    if (action == OpenUrl)
        return TryReadLink(payload);
    if (action == ShowPage)
        return OpenPageAction{TrimQuotes(payload)};
    if (action == OpenStore)
        return OpenStoreAction{ReadShopSection(payload)};
    if (action == ClaimReward)
        return ClaimRewardsAction{ReadPayload(payload)->Value};
    if (action == ShowSpecialOffer)
        return ShowSpecialOfferAction{ReadJson<std::string>(payload)};
    if (action == OpenSpecialOffer)
        return OpenSpecialOfferAction{ReadPayload(payload)->Value};
    if (action == ResourceLoadError)
        return ResourceLoadErrorAction{};
    if (action == SendEvent)
        return SendAnalyticsEventAction{ReadPayload(payload)};
    if (action == ShowSeasonRewards)
        return ShowSeasonRewardsAction{};
    return std::nullopt;
}

}
