#pragma once

#include "Base/Record.h"

namespace Tovrask::Plinthor
{

// An analytics event. For optional texts, an empty text is not the same as a missing one.
struct BigQueryEventData : Record
{
    std::string GroupId;
    std::string EventId;
    std::optional<int64_t> Elapsedtime; // in milliseconds
    std::optional<std::string> P1;
    std::optional<std::string> P2;
    std::optional<int64_t> P3;
    std::optional<int64_t> P4;
    std::optional<std::string> P5;
    std::optional<std::string> Data; // JSON
    int32_t Wifi = 0;                // Host::Reachability
    int64_t Timestamp = 0;           // in milliseconds since 1970, Utc
    int32_t TimezomeOffset = 0;      // in milliseconds
    int32_t SessionId = 0;
    bool OnDemand = false; // false for a forced event, which is sent even if its group is not active
    bool Immediate = false;
    RECORD_TYPE
};

// Creates an event and sends it:
//   BigQueryEventBuilder::Create("shop", "click").SetP1(offer.Id).SetP3(5).Add();
// An event is dropped if the backend has not activated its group, unless the event is forced.
class BigQueryEventBuilder
{
public:
    static BigQueryEventBuilder Create(std::string groupId, std::string eventId, bool isForced = false);
    static bool IsGroupActive(std::string_view groupId);

    using Text = std::optional<std::string>;
    BigQueryEventBuilder& SetP1(Text value) { return Set(&BigQueryEventData::P1, std::move(value)); }
    BigQueryEventBuilder& SetP2(Text value) { return Set(&BigQueryEventData::P2, std::move(value)); }
    BigQueryEventBuilder& SetP3(int64_t value) { return Set(&BigQueryEventData::P3, value); }
    BigQueryEventBuilder& SetP4(int64_t value) { return Set(&BigQueryEventData::P4, value); }
    BigQueryEventBuilder& SetP5(Text value) { return Set(&BigQueryEventData::P5, std::move(value)); }
    BigQueryEventBuilder& SetElapsedTime(int64_t value) { return Set(&BigQueryEventData::Elapsedtime, value); }
    BigQueryEventBuilder& SetCustomData(Text json) { return Set(&BigQueryEventData::Data, std::move(json)); }
    BigQueryEventBuilder& SetImmediate(bool value) { return Set(&BigQueryEventData::Immediate, value); }
    BigQueryEventBuilder& SetOnDemand(bool value) { return Set(&BigQueryEventData::OnDemand, value); }
    BigQueryEventBuilder& SetGroupId(std::string id) { return Set(&BigQueryEventData::GroupId, std::move(id)); }
    BigQueryEventBuilder& SetEventId(std::string id) { return Set(&BigQueryEventData::EventId, std::move(id)); }

    void Add();

private:
    template<class Member, class Value>
    BigQueryEventBuilder& Set(Member BigQueryEventData::*member, Value value)
    {
        if (data) // null if the event is dropped, because the backend has not activated its group
            (*data).*member = std::move(value);
        return *this;
    }

    Ref<BigQueryEventData> data; // null if the event is dropped
};

}
