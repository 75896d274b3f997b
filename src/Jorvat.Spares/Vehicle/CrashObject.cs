namespace Jorvat.Spares.Vehicle;

/// <summary>Swaps a whole object for its broken version when a map's own script says so.</summary>
public sealed class CrashObject : Component
{
    public required SceneObject defaultVersion;
    public required SceneObject crashVersion;

    public void Crash()
    {
        crashVersion.IsActive = true;
        defaultVersion.IsActive = false;
    }
}
