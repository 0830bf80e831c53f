#pragma once

#include "Base/Testing.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/FakeHttp.h"
#include "Host/Testing/MemoryFiles.h"

namespace Host::Testing
{

// A platform whose frames are run by the test: Step() runs one frame, Advance(2) runs two seconds of frames.
class HostTest : public Base::SteppedTest
{
protected:
    Platform platform{std::make_unique<MemoryFiles>(), std::make_unique<FakeHttp>(), std::make_unique<FakeDevice>()};
    MemoryFiles& files = static_cast<MemoryFiles&>(*platform.files);
    FakeHttp& http = static_cast<FakeHttp&>(*platform.http);
    FakeDevice& device = static_cast<FakeDevice&>(*platform.device);

private:
    void RunFrame(Base::TimeSpan elapsed) override { platform.frames.Step(elapsed.TotalSeconds()); }
};

}
