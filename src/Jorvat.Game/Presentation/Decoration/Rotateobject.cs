namespace Jorvat.Game.Presentation;

/// <summary>Spins from a random angle, so that neighbours do not turn in step.</summary>
public sealed class Rotateobject : SpinningObject
{
    protected override void OnStarted() => SceneObject.Turn(0, Rng.Range(0f, 360f), 0);
}
