using System.Diagnostics;
using Jorvat.Playtest;

namespace Jorvat.Tests.Desktop;

/// <summary>An X server of the test's own, with a real keyboard and mouse to work and pixels to look at.</summary>
public sealed class VirtualDisplay : IDisposable
{
    public const int Width = 1280,
        Height = 720;

    readonly ScratchFolder folder = new();
    readonly ChildProgram server;
    ChildProgram? windowManager;

    public VirtualDisplay()
    {
        server = new(
            null,
            "Xvfb",
            [
                "-displayfd",
                "1",
                "-screen",
                "0",
                $"{Width}x{Height}x24",
                "-nolisten",
                "tcp",
                "-noreset",
                "-fbdir",
                folder.Path,
            ]
        );
        Name = ":" + server.ReadLine();
    }

    public string Name { get; }

    /// <summary>Makes it a desktop, whose windows have title bars and can fill the screen.</summary>
    public void ManageWindows() => windowManager = new(Name, "openbox");

    /// <summary>Leaves every program without an answer.</summary>
    public void Freeze() => server.Signal("STOP");

    /// <summary>Gives xdotool these words.</summary>
    public void Send(string words)
    {
        using var tool = new ChildProgram(Name, "xdotool", words.Split(' '));
        tool.AssertEndsWell();
    }

    /// <summary>Gives it another country's keyboard.</summary>
    public void SetKeyboard(string layout)
    {
        using var tool = new ChildProgram(Name, "setxkbmap", layout);
        tool.AssertEndsWell();
    }

    /// <summary>What is on the screen, read from the dump file that the server keeps up to date.</summary>
    public Texture Look()
    {
        var dump = File.ReadAllBytes(Path.Combine(folder.Path, "Xvfb_screen0"));
        var pixels = dump[^(Width * Height * Texture.BytesPerPixel)..];
        for (var i = 0; i < pixels.Length; i += Texture.BytesPerPixel)
            (pixels[i], pixels[i + 2], pixels[i + 3]) = (pixels[i + 2], pixels[i], byte.MaxValue);
        return new Texture(Width, Height, pixels);
    }

    public Texture WaitUntil(string what, Func<Texture, bool> isSeen)
    {
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < ChildProgram.Patience; Thread.Sleep(50))
        {
            if (Look() is var screen && isSeen(screen))
                return screen;
        }
        throw new TimeoutException($"Never seen: {what}.");
    }

    public void Dispose()
    {
        windowManager?.Dispose();
        server.Dispose();
        folder.Dispose();
    }
}
