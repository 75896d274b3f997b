// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Overlays;

/// <summary>The spinning circle, which can be lent to any button or panel.</summary>
public class WaitingIndicatorBase : Component
{
    public required SceneObject wrapper;
    public required Sprite circle;
    public required SceneObject DefaultParent;

    /// <summary>Degrees per physics step.</summary>
    public float circleSpeed = -1.5f;

    public bool IsShowed => wrapper.IsActive;

    public void Show(SceneObject? parent = null, Vector3? localPosition = null)
    {
        wrapper.SetParent(parent ?? DefaultParent);
        wrapper.LocalPosition = localPosition ?? wrapper.LocalPosition;
        wrapper.IsActive = true;
    }

    public void Hide()
    {
        wrapper.SetParent(DefaultParent);
        wrapper.IsActive = false;
    }

    protected override void OnPhysicsStep()
    {
        if (IsShowed)
            circle.SceneObject.Turn(Vectors.Forward, circleSpeed);
    }
}
