namespace Jorvat.Scenes.Economy;

/// <summary>Keeps the rays behind a prize turning.</summary>
public sealed class SlowTurn : Component
{
    const float DegreesPerSecond = -12;

    protected override void OnFrame() => SceneObject.LocalAngles = new(0, 0, Time.Now * DegreesPerSecond);
}
