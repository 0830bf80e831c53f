#pragma once

#include <cstdlib>
#include <ctime>

namespace Base
{

// Where a test takes place. Dates that are read from a save have the face of the clock, but no longer its zone: only
// outside of UTC does it show who relies on that.
struct TestTimeZone
{
    explicit TestTimeZone(const char* name) { Set(name); }
    ~TestTimeZone() { Set("UTC"); }

    static void Set(const char* name)
    {
        setenv("TZ", name, 1);
        tzset();
    }
};

}
