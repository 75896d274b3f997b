using Jorvat.Server;

namespace Jorvat.Playtest;

/// <summary>Who plays, and on what.</summary>
public sealed record ClientOptions
{
    public PlayerPreset Player { get; init; } = PlayerPreset.Veteran;
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    public bool TouchScreen { get; init; }
    public bool HasGraphicsCard { get; init; } = true;
    public bool HasBrowser { get; init; } = true;
    public string Locale { get; init; } = "en-US";

    /// <summary>The first start stops at the server chooser. Otherwise the choice is already stored.</summary>
    public bool ChoosesServer { get; init; }

    /// <summary>The game offers the practice network. The testbed's server must have it open too.</summary>
    public bool PracticeNetworks { get; init; }

    /// <summary>The game takes the testbed's server for the one inside itself.</summary>
    public bool IsSolo { get; init; }

    /// <summary>Gets what the steps print.</summary>
    public Action<string> Print { get; init; } = Console.WriteLine;

    /// <summary>Prints every line of the log, and not only the faults.</summary>
    public bool Verbose { get; init; }
}
