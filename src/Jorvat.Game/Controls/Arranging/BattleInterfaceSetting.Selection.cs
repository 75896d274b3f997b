/*
 * Keeps the layout editor's selected control and changes its place and size. A press reaches
 * TryGrab, which selects the handle and lets it follow the finger; the release reaches Drop, which
 * checks where it landed. The scale buttons change the same selection through Rescale.
 */
namespace Jorvat.Game.Controls;

public sealed partial class BattleInterfaceSetting
{
    public const float MIN_SIZE = 0.5f;
    public const float MAX_SIZE = 2;

    public float scaleStep = 0.1f;

    ButtonState curState;
    ButtonItem? curTButtonItem;

    /// <summary>Where and how large the selected control was when it was selected.</summary>
    Vector3 normalPosition,
        normalScale;

    public SceneObject? CurTransform => curTButtonItem?.TargetTransform;

    public void OnBtnUpScaleClick() => Rescale(scaleStep);

    public void OnBtnDownScaleClick() => Rescale(-scaleStep);

    /// <summary>Answers a press on a handle with whether its control now follows the finger.</summary>
    public bool TryGrab(ButtonItem handle)
    {
        // A first press both selects and grabs. A handle already selected is grabbed again only
        // from Scaling, the state Drop leaves, and with at most one touch.
        if (handle != curTButtonItem)
            SetCurrentItem(handle);
        else if (curState != ButtonState.Scaling || Touches.Count > 1)
            return false;
        curState = ButtonState.Move;
        return true;
    }

    public void Drop()
    {
        CorrectPosition();
        curState = ButtonState.Scaling;
    }

    void SetCurrentItem(ButtonItem handle)
    {
        ResetCurTransform();
        curTButtonItem = handle;
        (normalPosition, normalScale) = (handle.TargetTransform.LocalPosition, handle.TargetTransform.LocalScale);
        handle.ActivateButton();
    }

    void ResetCurTransform()
    {
        curTButtonItem?.UnactivateButton();
        curTButtonItem = null;
    }

    void CorrectPosition()
    {
        // An overlap with a red zone undoes all moves and rescales since the selection, not just
        // the last drag.
        if (curTButtonItem is { TargetTransform: var control } && !iac.CheckBounds(curTButtonItem.TargetCollider))
        {
            control.LocalPosition = normalPosition;
            control.LocalScale = normalScale;
        }
    }

    void Rescale(float step)
    {
        if (CurTransform is not { LocalScale: var scale } control)
            return;
        // With a step of 0.1 a scale of 1.95 becomes 2, not 2.05.
        control.LocalScale = new(
            Math.Clamp(scale.X + step, MIN_SIZE, MAX_SIZE),
            Math.Clamp(scale.Y + step, MIN_SIZE, MAX_SIZE),
            scale.Z
        );
    }
}
