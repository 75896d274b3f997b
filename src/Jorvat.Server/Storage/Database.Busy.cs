using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Jorvat.Server.Storage;

// Another program may be writing to the file, such as a host's own query.
sealed partial class Database
{
    const int RetryMs = 10;

    /// <summary>When that program was first noticed, and when last.</summary>
    long busySince;
    long busyAt;

    /// <summary>
    /// The calls wait for another program together, and not one after the other: once one has waited in vain, those behind
    /// it end like calls in an outage.
    /// </summary>
    void Begin()
    {
        while (sqlite3_exec(connection.Handle, begin) is var result and not SQLITE_OK)
        {
            if (result != SQLITE_BUSY || !MayWaitOn())
                SqliteException.ThrowExceptionForRC(result, connection.Handle);
            Thread.Sleep(RetryMs);
        }
        busyAt = 0;
    }

    bool MayWaitOn()
    {
        var now = Environment.TickCount64;
        if (now - busyAt > BusySeconds * 1000)
            busySince = now;
        busyAt = now;
        return now - busySince < BusySeconds * 1000;
    }
}
