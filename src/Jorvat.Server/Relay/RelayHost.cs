using System.Net;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Transports;
using Jorvat.Server.Hosting;

namespace Jorvat.Server.Relay;

/// <summary>Runs the relay on a thread of its own, from construction until it is disposed.</summary>
public sealed class RelayHost : IDisposable
{
    readonly UdpRelay relay;
    readonly Thread thread;
    readonly FailureLog failures;
    volatile bool isStopping;

    /// <param name="endPoint">Port 0 takes a free one.</param>
    /// <param name="settings">Its checks are called on the relay's thread.</param>
    /// <param name="log">Called on that thread, too.</param>
    public RelayHost(IPEndPoint endPoint, HubSettings settings, TimeProvider? clock = null, Action<string>? log = null)
    {
        clock ??= TimeProvider.System;
        failures = new(log ?? Console.Error.WriteLine, clock);
        relay = new(endPoint, clock, settings, Report);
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

    void Report(Exception failure) => failures.Write("The relay goes on after a failure", failure);
}
