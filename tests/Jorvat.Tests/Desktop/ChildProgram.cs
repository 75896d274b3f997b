using System.Diagnostics;

namespace Jorvat.Tests.Desktop;

/// <summary>A program under test, with what it prints. It is killed when it is disposed.</summary>
public sealed class ChildProgram : IDisposable
{
    /// <summary>Far more than any step takes, also on a busy machine.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    readonly Process process;
    readonly Task<string> errors;

    public ChildProgram(string? display, string file, params string[] arguments)
    {
        var start = new ProcessStartInfo(file, arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["DISPLAY"] = display;
        // No sound system is found, whatever the machine has.
        start.Environment["ALSA_CONFIG_PATH"] = "/dev/null";
        start.Environment["PULSE_SERVER"] = "unix:/dev/null";
        start.Environment["PIPEWIRE_REMOTE"] = "/dev/null";
        process = Process.Start(start)!;
        errors = process.StandardError.ReadToEndAsync();
    }

    public string Errors => process.HasExited ? errors.Result : "";

    /// <param name="variables">Settings of its environment, each as NAME=VALUE.</param>
    public static ChildProgram Game(string? display, string dataFolder, params string[] variables) =>
        new(
            display,
            "env",
            [.. variables, "dotnet", Path.Combine(AppContext.BaseDirectory, "Jorvat.Desktop.dll"), "--data", dataFolder]
        );

    /// <summary>Runs a static method of the tests in a process of its own, as a window needs.</summary>
    /// <param name="variables">Settings of its environment, each as NAME=VALUE.</param>
    public static ChildProgram Method(string? display, Action method, params string[] variables) =>
        new(
            display,
            "env",
            [.. variables, "dotnet", typeof(ChildProgram).Assembly.Location, $"{method.Method.MetadataToken}"]
        );

    /// <summary>Runs a static method of the tests with an argument, in a process that needs no display.</summary>
    public static ChildProgram Method(Action<string> method, string argument, string? display = null) =>
        new(display, "dotnet", typeof(ChildProgram).Assembly.Location, $"{method.Method.MetadataToken}", argument);

    public static void Main(string[] arguments) =>
        typeof(ChildProgram).Module.ResolveMethod(int.Parse(arguments[0]))!.Invoke(null, [.. arguments.Skip(1)]);

    public string ReadLine() => process.StandardOutput.ReadLineAsync().WaitAsync(Patience).Result ?? "";

    public int WaitForExit()
    {
        var printed = process.StandardOutput.ReadToEndAsync();
        Assert.True(process.WaitForExit(Patience), "The program does not end.");
        printed.Wait();
        return process.ExitCode;
    }

    /// <param name="name">Such as TERM, KILL, STOP or CONT.</param>
    public void Signal(string name)
    {
        using var signal = new ChildProgram(null, "sh", "-c", $"kill -{name} {process.Id}");
        signal.AssertEndsWell();
    }

    public void AssertEndsWell() => Assert.True(WaitForExit() == 0, $"Exit code {process.ExitCode}: {Errors}");

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }
}
