/*
 * Adds the finger's movement since the last frame, converted from pixels to units, to the object's
 * position.
 */
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Moves its object with the finger that holds the item.</summary>
public sealed class DragItem : Component
{
    Vector2? last;

    public required UiItem Item { get; init; }

    protected override void OnFrame()
    {
        if (Item.IsHeld && last is { } before)
            SceneObject.Position += new Vector3((Item.TouchPosition - before) / UiCamera.PixelsPerUnit, 0);
        // Null between holds, so a new hold's first frame moves nothing.
        last = Item.IsHeld ? Item.TouchPosition : null;
    }

    protected override void OnDisabled() => last = null;
}
