namespace Jorvat.Game.Controls;

/// <summary>The handle by which a control is selected and dragged in the layout editor. It edits its own object.</summary>
public class ButtonItem : Component
{
    /// <summary>Its item is the handle's press area.</summary>
    public required UIDragItemNEW dragitem;

    /// <summary>Shows the selection.</summary>
    public required Sprite sprite;

    public virtual SceneObject TargetTransform => SceneObject;
    public virtual Widget TargetCollider => dragitem.uiItem;

    public void ActivateButton() => sprite.Color = Color.Green;

    public void UnactivateButton() => sprite.Color = Color.White;

    public void ButDown()
    {
        if (BattleInterfaceSetting.Instance?.TryGrab(this) == true)
            dragitem.ButtonDown();
        else
            dragitem.ButtonRelease();
    }

    public void ButUp()
    {
        dragitem.ButtonRelease();
        BattleInterfaceSetting.Instance?.Drop();
    }

    // A quick finger slides off the handle before that follows it, so the drag lasts until the finger lifts.
    protected override void OnEnabled()
    {
        dragitem.uiItem.Down += ButDown;
        dragitem.uiItem.Released += ButUp;
    }

    protected override void OnDisabled()
    {
        dragitem.uiItem.Down -= ButDown;
        dragitem.uiItem.Released -= ButUp;
    }
}
