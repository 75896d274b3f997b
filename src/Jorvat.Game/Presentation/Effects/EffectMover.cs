namespace Jorvat.Game.Presentation;

/// <summary>Follows an object without being its child.</summary>
public sealed class EffectMover : Component
{
    public SceneObject? target;

    protected override void OnFrame()
    {
        if (target != null)
            SceneObject.Place(target.Position, target.Rotation);
    }
}
