namespace Jorvat.Engine.Hosting;

/// <summary>What the game may know about the machine it runs on.</summary>
public sealed record DeviceFacts
{
    public DeviceKind Kind { get; init; } = DeviceKind.Desktop;
    public bool HasTouchScreen { get; init; }
    public string Model { get; init; } = "PC";
    public string OperatingSystem { get; init; } = "Headless";
    public string Processor { get; init; } = "Unknown";
    public int ProcessorCores { get; init; } = 4;
    public int ProcessorMegahertz { get; init; }
    public int MemoryMegabytes { get; init; } = 8192;
    public string GraphicsInterface { get; init; } = "None";
    public string GraphicsDevice { get; init; } = "None";

    /// <summary>False where the processor has to draw the picture.</summary>
    public bool HasGraphicsCard { get; init; } = true;
    public int GraphicsMemoryMegabytes { get; init; }
    public int ShaderLevel { get; init; }

    /// <summary>The user's language and country, as "en-US". Empty where the system names none.</summary>
    public string Locale { get; init; } = "en-US";
}
