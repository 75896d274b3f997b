namespace Jorvat.Spares.Tools;

/// <summary>Keeps the label with the build's details hidden from players.</summary>
public sealed class DebugBuildInfo : Component
{
    protected override void OnCreated() => SceneObject.IsActive = false;
}
