using Jorvat.Playtest;

namespace Jorvat.Tests;

/// <summary>Runs a test on a fresh headless engine with statics of its own. A logged error that it did not take fails it.</summary>
public static class Isolated
{
    static readonly List<LogEntry> Logged = [];

    public static ManualClock Clock => (ManualClock)App.Host.Clock;

    /// <summary>The lambda may capture plain values, such as the arguments of a theory.</summary>
    public static void Run(Action test, HttpMessageHandler? web = null, string? dataFolder = null)
    {
        using var scratch = new ScratchFolder();
        using var client = new IsolatedClient();
        var folder = dataFolder ?? scratch.Path;
        var context = SynchronizationContext.Current;
        try
        {
            client.Do(() => Begin(new() { DataFolder = folder, Web = web }));
            client.Do(test);
        }
        catch (Exception failure) when (client.Get(TakeErrors) is [_, ..] errors)
        {
            throw new AggregateException($"Logged before the failure:\n{string.Join('\n', errors)}\n", failure);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
        Assert.Equal("", string.Join('\n', client.Get(TakeErrors)));
    }

    public static void Tick(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Clock.Advance(ManualClock.Frame);
            FrameLoop.Tick();
        }
    }

    public static void Pass(double seconds) => Tick((int)Math.Round(seconds * 60));

    /// <summary>The errors logged so far, which then no longer fail the test.</summary>
    public static string[] TakeErrors() => Take(entry => entry.IsFault);

    public static string[] TakeWarnings() => Take(entry => entry.Kind == LogKind.Warning);

    static string[] Take(Predicate<LogEntry> wanted)
    {
        string[] taken = [.. Logged.FindAll(wanted).Select(entry => entry.ToString())];
        Logged.RemoveAll(wanted);
        return taken;
    }

    static void Begin(HostServices host)
    {
        Log.Written += Logged.Add;
        App.Start(host);
        // The test's own code then awaits as it would inside a frame.
        SynchronizationContext? frame = null;
        FrameLoop.Inside(() => frame = SynchronizationContext.Current);
        SynchronizationContext.SetSynchronizationContext(frame);
    }
}
