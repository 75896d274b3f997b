// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Backend.Delivery;

/// <summary>Performs every change of scene.</summary>
public sealed class Loading : Component
{
    public static void loadScene(string name) => Stage.Load(name);
}
