namespace Jorvat.Engine.Hosting;

/// <summary>What runs at each stage of a frame. Within a stage, systems run in the order in which they joined it.</summary>
public static class FrameSystems
{
    static readonly List<Action>[] Systems = [.. Enum.GetValues<FrameStage>().Select(_ => new List<Action>())];

    /// <summary>Lets a system run at that point of every frame from now on.</summary>
    public static void On(FrameStage stage, Action system) => Systems[(int)stage].Add(system);

    internal static void Run(FrameStage stage)
    {
        var systems = Systems[(int)stage];
        for (var i = 0; i < systems.Count; i++)
            Log.Guard(systems[i]);
    }
}
