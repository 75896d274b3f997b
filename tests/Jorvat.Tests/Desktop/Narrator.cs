using Jorvat.Desktop;
using Jorvat.Playtest;

namespace Jorvat.Tests.Desktop;

/// <summary>Runs an empty game in a window of its own, and prints what it is asked to watch whenever that changes.</summary>
static class Narrator
{
    public static void Tell(Func<string> watched, Action<string>? onChange = null)
    {
        using var folder = new ScratchFolder();
        string? told = null;
        DesktopHost.Run(
            folder.Path,
            (320, 200),
            () => { },
            () =>
            {
                FrameLoop.Tick();
                if (watched() is var now && now == told)
                    return;
                Console.WriteLine(told = now);
                onChange?.Invoke(now);
            }
        );
    }
}
