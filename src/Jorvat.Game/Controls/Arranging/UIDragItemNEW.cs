/*
 * Moves a scene object with the finger. Pressing the item records the gap between finger and
 * target; each input update until release then puts the target at finger plus gap, keeping its
 * depth.
 */
namespace Jorvat.Game.Controls;

/// <summary>Moves a target under the finger that holds an item.</summary>
public sealed class UIDragItemNEW : Component
{
    public required UiItem uiItem;
    public required SceneObject targetTransform;

    Vector3 offset;
    bool isBtnActive;

    public void ButtonDown()
    {
        if (!isBtnActive)
            UiInput.Updated += UpdateBtnPosition;
        isBtnActive = true;
        // Cleared first because CalculateNewPos adds it: with the last drag's gap still in, the
        // new gap would come out wrong and the target would jump.
        offset = default;
        offset = targetTransform.Position - CalculateNewPos();
    }

    public void ButtonRelease()
    {
        UiInput.Updated -= UpdateBtnPosition;
        isBtnActive = false;
    }

    protected override void OnEnabled()
    {
        uiItem.Down += ButtonDown;
        uiItem.Released += ButtonRelease;
    }

    protected override void OnDisabled()
    {
        uiItem.Down -= ButtonDown;
        uiItem.Released -= ButtonRelease;
        ButtonRelease();
    }

    Vector3 CalculateNewPos() =>
        new Vector3(uiItem.TouchPosition / UiCamera.PixelsPerUnit, targetTransform.Position.Z) + offset;

    void UpdateBtnPosition() => targetTransform.Position = CalculateNewPos();
}
