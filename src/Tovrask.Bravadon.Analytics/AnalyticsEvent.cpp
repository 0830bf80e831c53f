#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"

#include "Base/Json.h"
#include "Base/ReportJson.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Plinthor::BigQueryEventBuilder;

void Send(std::string_view groupId, std::string_view eventId, const EventFields& fields, bool isForced)
{
    BigQueryEventBuilder event = BigQueryEventBuilder::Create(std::string(groupId), std::string(eventId), isForced);
    event.SetP1(fields.p1).SetP2(fields.p2).SetP5(fields.p5).SetImmediate(fields.immediate);
    if (fields.elapsedMilliseconds)
        event.SetElapsedTime(*fields.elapsedMilliseconds);
    if (fields.p3)
        event.SetP3(*fields.p3);
    if (fields.p4)
        event.SetP4(*fields.p4);
    if (const std::optional<std::string> data = fields.data.ToJson())
        event.SetCustomData(*data);
    event.Add();
}

}

std::optional<std::string> EventFields::Record::ToJson() const
{
    if (texts)
        return WriteJson(*texts);
    if (records)
    {
        std::string list;
        for (const Base::Record* item : *records)
            list += (list.empty() ? "" : ",") + WriteReportJson(item);
        return "[" + list + "]";
    }
    if (record || isNullWritten)
        return WriteReportJson(record);
    return std::nullopt;
}

void Post(std::string_view groupId, std::string_view eventId, const EventFields& fields)
{
    Send(groupId, eventId, fields, /*isForced=*/true);
}

void PostIfActive(std::string_view groupId, std::string_view eventId, const EventFields& fields)
{
    if (BigQueryEventBuilder::IsGroupActive(groupId))
        Send(groupId, eventId, fields, /*isForced=*/false);
}

}
