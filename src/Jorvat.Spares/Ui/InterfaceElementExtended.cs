/*
 * Turns a value into colours for an optional sprite and an optional label: 0 gives the faded
 * colours, 1 the initial ones, and values outside that range are clamped.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Blends a sprite and a label between a faded and a full colour.</summary>
public sealed class InterfaceElementExtended : InterfaceElementBase
{
    public Sprite? sprite;
    public Label? textMesh;
    public Color initialStateColorSprite = Color.White;
    public Color fadeOutStateColorSprite;
    public Color initialStateColorTextmesh = Color.White;
    public Color fadeOutStateColorTextmesh;

    public void SetAlpha(float interPolationValue01)
    {
        var weight = Maths.Clamp01(interPolationValue01);
        // Blends all of the colour, so a tint set elsewhere is overwritten.
        sprite?.Color = Color.Lerp(fadeOutStateColorSprite, initialStateColorSprite, weight);
        textMesh?.Color = Color.Lerp(fadeOutStateColorTextmesh, initialStateColorTextmesh, weight);
    }
}
