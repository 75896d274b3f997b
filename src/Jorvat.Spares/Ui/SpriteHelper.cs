/*
 * At start, once, an aspect above 1.24 and up to 1.25 rounds up to 125 and shifts each listed
 * picture 50 units down.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Lowers some pictures on a 5:4 screen.</summary>
public sealed class SpriteHelper : Component
{
    public required List<SceneObject> ladies;

    protected override void OnStarted()
    {
        if (Maths.CeilToInt(Screen.Aspect * 100) == 125)
            ladies.ForEach(picture => picture.LocalPosition += Vectors.Down * 50);
    }
}
