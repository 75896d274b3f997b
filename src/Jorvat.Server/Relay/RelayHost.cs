using System.Net;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Transports;

namespace Jorvat.Server.Relay;

/// <summary>Runs the relay on a thread of its own, from construction until it is disposed.</summary>
public sealed class RelayHost : IDisposable
{
    const int ReportIntervalMs = 10_000;

    readonly UdpRelay relay;
    readonly Thread thread;
    volatile bool isStopping;
    long nextReportAt;

    /// <param name="endPoint">Port 0 takes a free one.</param>
    /// <param name="settings">Its checks are called on the relay's thread.</param>
    public RelayHost(IPEndPoint endPoint, HubSettings settings, TimeProvider? clock = null)
    {
        relay = new(endPoint, clock ?? TimeProvider.System, settings, Report);
        Port = relay.Port;
        thread = new(Run) { Name = "Relay", IsBackground = true };
        thread.Start();
    }

    public int Port { get; }

    public void Dispose()
    {
        isStopping = true;
        thread.Join();
        relay.Dispose();
    }

    void Run()
    {
        while (!isStopping)
        {
            try
            {
                relay.Update();
            }
            catch (Exception failure)
            {
                Report(failure);
            }
            Thread.Sleep(1);
        }
    }

    /// <summary>Seldom, and from another thread: a terminal that takes no more must not stop the battles.</summary>
    void Report(Exception failure)
    {
        if (Environment.TickCount64 < nextReportAt)
            return;
        nextReportAt = Environment.TickCount64 + ReportIntervalMs;
        Task.Run(() => Console.Error.WriteLine($"The relay goes on after a failure: {failure}"));
    }
}
