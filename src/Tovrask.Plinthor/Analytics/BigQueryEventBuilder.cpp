#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"

namespace Tovrask::Plinthor
{

RECORD(BigQueryEventData, Record,
    ALWAYS(GroupId, "gid"),
    ALWAYS(EventId, "eid"),
    FIELD(Elapsedtime, "res"),
    FIELD(P1, "p1"),
    FIELD(P2, "p2"),
    FIELD(P3, "p3"),
    FIELD(P4, "p4"),
    FIELD(P5, "p5"),
    FIELD(Data, "data"),
    FIELD(Wifi, "wifi"),
    FIELD(Timestamp, "rts"),
    FIELD(TimezomeOffset, "rtzo"),
    FIELD(SessionId, "usid"),
    FIELD(OnDemand, "oDE"),
    FIELD(Immediate, "immediate"))

BigQueryEventBuilder BigQueryEventBuilder::Create(std::string groupId, std::string eventId, bool isForced)
{
    BigQueryEventBuilder builder;
    if (!isForced && !IsGroupActive(groupId))
        return builder; // The builder has no data, so Add() sends nothing.

    builder.data = New<BigQueryEventData>();
    builder.data->GroupId = std::move(groupId);
    builder.data->EventId = std::move(eventId);
    builder.data->OnDemand = !isForced;
    return builder;
}

bool BigQueryEventBuilder::IsGroupActive(std::string_view groupId)
{
    const BigQueryManager* manager = BigQueryManager::TryGetCurrent();
    return manager && manager->IsGroupActive(groupId);
}

void BigQueryEventBuilder::Add()
{
    BigQueryManager* manager = BigQueryManager::TryGetCurrent();
    if (data && manager)
        manager->Send(*data);
}

}
