using Jorvat.Game.Tools;

namespace Jorvat.Spares.Tools;

/// <summary>Logs each time its object is switched on or off.</summary>
public sealed class LogSceneObjectStateChange : Component
{
    protected override void OnEnabled() => Report("activated");

    protected override void OnDisabled() => Report("deactivated");

    void Report(string change) => Log.Error($"{MiscTools.GetFullTransformName(SceneObject)} {change}", this);
}
