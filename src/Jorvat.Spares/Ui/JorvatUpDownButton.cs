/*
 * Show reads Item.IsPressed and writes the matching colours to each listed object, which may carry
 * a sprite, a label, both or neither.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Recolours sprites and labels while its item is pressed.</summary>
public sealed class JorvatUpDownButton : UpDownButton
{
    public SceneObject[] objectsToChangeColor = [];
    public Color upStateSpriteColor = Color.White;
    public Color downStateSpriteColor = Color.White;
    public Color upStateLabelColor = Color.White;
    public Color downStateLabelColor = Color.White;

    protected override void Show()
    {
        foreach (var target in objectsToChangeColor)
        {
            // Replaces the whole colour, so an alpha set elsewhere lasts only until the next Show.
            target.Get<Sprite>()?.Color = Item.IsPressed ? downStateSpriteColor : upStateSpriteColor;
            target.Get<Label>()?.Color = Item.IsPressed ? downStateLabelColor : upStateLabelColor;
        }
    }
}
