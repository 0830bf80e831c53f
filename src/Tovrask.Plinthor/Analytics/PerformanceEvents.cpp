#include "Tovrask.Plinthor/Analytics/PerformanceEvents.h"

#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"
#include "Tovrask.Plinthor/PlinthorJson.h"

namespace Tovrask::Plinthor
{

RECORD(PerformanceData, Record,
    FIELD(BT, "bT"),
    FIELD(A, "a"),
    FIELD(SC, "sC"),
    FIELD(M, "m"),
    FIELD(HLc30, "hLc30"),
    FIELD(HLc70, "hLc70"),
    FIELD(SD, "sD"),
    FIELD(QS, "qS"),
    FIELD(OV, "oV"),
    FIELD(BN, "bN"),
    FIELD(DM, "dM"))

RECORD(AppLoadingPerformanceData, PerformanceData, FIELD(IFl, "iFl"))

RECORD(StatePerformanceData, PerformanceData,
    FIELD(RSs, "rSs"),
    FIELD(VSs, "vSs"),
    FIELD(SFm, "sFm"),
    FIELD(SWi, "sWi"))

RECORD(ProcessorInfoData, Record,
    FIELD(PUa, "pUa"),
    FIELD(PMi, "pMi"),
    FIELD(PMf, "pMf"),
    FIELD(PCo, "pCo"),
    FIELD(PCl, "pCl"))

RECORD(DeviceInfoData, Record,
    FIELD(DM, "dM"),
    FIELD(SW, "sW"),
    FIELD(SH, "sH"),
    FIELD(SDp, "sDp"),
    FIELD(PT, "pT"),
    FIELD(PC, "pC"),
    FIELD(PF, "pF"),
    FIELD(SMs, "sMs"),
    FIELD(GDn, "gDn"),
    FIELD(GDv, "gDv"),
    FIELD(GDt, "gDt"),
    FIELD(GMs, "gMs"),
    FIELD(GMt, "gMt"),
    FIELD(GSl, "gSl"),
    FIELD(MTs, "mTs"),
    FIELD(SI, "sI"),
    FIELD(WS, "wS"),
    FIELD(SOc, "sOc"),
    FIELD(PA, "pA"),
    FIELD(GLe, "gLe"))

namespace
{

BigQueryEventBuilder Create(const char* eventId) { return BigQueryEventBuilder::Create("performance", eventId); }

}

void PerformanceAppLoadingTime::Post() const
{
    Create("app-loading-time").SetP1(StateId).SetCustomData(WriteJson(Data, PlinthorJson)).Add();
}

void PerformanceDeviceInfo::Post() const { Create("device-info").SetCustomData(WriteJson(Data, PlinthorJson)).Add(); }

void PerformancePerformanceTest::Post() const { Create("performance-test").SetP1(DM).SetP2(QS).Add(); }

void PerformanceState::Post() const
{
    Create("state").SetP1(StateId).SetCustomData(WriteJson(Data, PlinthorJson)).Add();
}

void PerformanceTransition::Post() const
{
    Create("transition").SetP1(StateId).SetCustomData(WriteJson(Data, PlinthorJson)).Add();
}

}
