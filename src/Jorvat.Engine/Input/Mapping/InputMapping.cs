using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Input;

/// <summary>Turns keys, mouse buttons and on-screen controls into named actions, before the frame hooks run.</summary>
public static class InputMapping
{
    const int SystemPlayerId = -1;

    static int kindsInUse;

    static InputMapping()
    {
        Configure(Configuration);
        FrameSystems.On(FrameStage.ActionInput, Update);
    }

    /// <summary>The moment to write the virtual controllers: once a frame, before the actions are worked out.</summary>
    public static event Action? SourcesUpdating;

    public static event Action<ControllerKind>? LastActiveKindChanged;

    public static InputConfiguration Configuration { get; private set; } = new();

    /// <summary>The system player, who has no actions, and then the one at the keyboard, whose id is 0.</summary>
    public static IReadOnlyList<InputPlayer> Players { get; private set; } = [];

    /// <summary>The kind of controller that most recently began to feed an action.</summary>
    public static ControllerKind LastActiveKind { get; private set; }

    /// <summary>Makes the players anew, with the default maps.</summary>
    public static void Configure(InputConfiguration configuration)
    {
        Configuration = configuration;
        Players = [new(SystemPlayerId, new InputConfiguration { PlayerName = "System" }), new(0, configuration)];
    }

    public static InputPlayer GetPlayer(int id) => Players[id - SystemPlayerId];

    static void Update()
    {
        for (var i = 0; i < Configuration.VirtualControllers.Count; i++)
            Configuration.VirtualControllers[i].Release();
        foreach (var write in Delegate.EnumerateInvocationList(SourcesUpdating))
            Log.Guard(write);
        NoteActivity(GetPlayer(0).Evaluate());
    }

    static void NoteActivity(int kinds)
    {
        var begun = kinds & ~kindsInUse;
        kindsInUse = kinds;
        if (begun == 0 || (begun & 1 << (int)LastActiveKind) != 0)
            return;
        LastActiveKind = (ControllerKind)BitOperations.TrailingZeroCount(begun);
        Log.Guard(LastActiveKindChanged, LastActiveKind);
    }
}
