using System.Diagnostics;

namespace Jorvat.Tests.Desktop;

/// <summary>A sound server of the test's own, which plays to nobody. It is killed when it is disposed.</summary>
sealed class SoundServer : IDisposable
{
    readonly ChildProgram server;

    /// <param name="folder">Holds the server's files. A new server there takes the place of one that was killed.</param>
    /// <param name="hasCard">Whether it can play at once, or only after <see cref="PlugIn"/>.</param>
    public SoundServer(string folder, bool hasCard = true)
    {
        var socket = Path.Combine(folder, "socket");
        File.Delete(socket);
        server = new(
            null,
            "env",
            $"HOME={folder}",
            $"XDG_RUNTIME_DIR={folder}",
            "pulseaudio",
            "-n",
            "--daemonize=no",
            "--use-pid-file=no",
            "--exit-idle-time=-1",
            $"--load=module-native-protocol-unix auth-anonymous=1 socket={socket}"
        );
        Address = $"PULSE_SERVER=unix:{socket}";
        for (var waited = Stopwatch.StartNew(); !File.Exists(socket); Thread.Sleep(50))
            Assert.True(waited.Elapsed < ChildProgram.Patience, "The sound server does not start.");
        if (hasCard)
            PlugIn();
    }

    /// <summary>The variable that leads a program to it.</summary>
    public string Address { get; }

    public void PlugIn() => Tell("load-module");

    public void Unplug() => Tell("unload-module");

    public void Freeze() => server.Signal("STOP");

    public void Thaw() => server.Signal("CONT");

    public void Kill() => server.Signal("KILL");

    public void Dispose() => server.Dispose();

    void Tell(string order)
    {
        using var tool = new ChildProgram(null, "env", Address, "pactl", order, "module-null-sink");
        tool.AssertEndsWell();
    }
}
