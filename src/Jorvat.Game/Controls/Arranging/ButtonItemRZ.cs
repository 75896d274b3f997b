namespace Jorvat.Game.Controls;

/// <summary>A handle that edits another object than its own.</summary>
public sealed class ButtonItemRZ : ButtonItem
{
    public required Widget targetCollider;

    public override SceneObject TargetTransform => dragitem.targetTransform;
    public override Widget TargetCollider => targetCollider;
}
