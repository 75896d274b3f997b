namespace Jorvat.Game.Ui;

/// <summary>What the components that size frames to texts have in common.</summary>
static class TextFrames
{
    /// <summary>No size fits a frame that is scaled to nothing, so that one is collapsed.</summary>
    public static void ResizeFor(this Sprite frame, Component fitter, Vector2 size)
    {
        var collapsed = Maths.NearlyEqual(frame.Scale.X, 0) || Maths.NearlyEqual(frame.Scale.Y, 0);
        frame.Size = collapsed ? default : size;
        if (collapsed)
            DT.LogError(
                "{1}. Some scale is 0 in object {0}. Hiding frame...",
                frame.SceneObject.Path,
                fitter.GetType().Name
            );
    }
}
