/*
 * Collects log lines in the sole panel of the scene and declares them as debug controls while the
 * panel is enabled. DT sends its text to the static Log, which needs an instance to exist.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Lists the logger's lines on the screen.</summary>
public sealed class DebugPanel : Component
{
    const float ButtonWidth = 300;

    public required SceneObject wrapper;

    readonly List<string> listLog = [];
    float scroolPos;

    public static DebugPanel? Instance => Sole<DebugPanel>.Instance;

    public static void Log(string message)
    {
        // This goes straight to the engine's log, because DT would lead back here while it is
        // switched to the panel.
        if (Instance == null)
            Engine.Hosting.Log.Error("Instance = NULL. Cant Log to DebugPanel!");
        else
            Instance.listLog.Add(message);
    }

    public void Clear() => listLog.Clear();

    public void Toggle() => wrapper.IsActive = !wrapper.IsActive;

    protected override void OnCreated()
    {
        if (Instance == null)
            Sole<DebugPanel>.Instance = this;
        wrapper.IsActive = DT.useDebugPanelForLogging;
    }

    protected override void OnEnabled() => DebugGui.Declaring += Declare;

    protected override void OnDisabled() => DebugGui.Declaring -= Declare;

    void Declare()
    {
        // Declared before the visibility check, so that a hidden panel can be shown again.
        if (DebugGui.Button("Show/Hide", ButtonWidth))
            Toggle();
        if (!wrapper.IsActive)
            return;
        DebugGui.BeginScroll(scroolPos);
        listLog.ForEach(DebugGui.Line);
        if (DebugGui.Button("Clear", ButtonWidth))
            Clear();
        scroolPos = DebugGui.EndScroll();
    }
}
