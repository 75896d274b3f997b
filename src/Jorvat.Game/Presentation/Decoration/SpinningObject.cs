namespace Jorvat.Game.Presentation;

/// <summary>Turns its object about its own up axis.</summary>
public class SpinningObject : Component
{
    /// <summary>Degrees per second.</summary>
    public required float speed;

    protected override void OnFrame() => SceneObject.Turn(0, speed * Time.Delta, 0);
}
