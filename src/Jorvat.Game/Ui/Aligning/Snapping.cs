using System.Diagnostics.CodeAnalysis;

namespace Jorvat.Game.Ui;

/// <summary>Moves a widget along one axis until one of its edges lies on a world coordinate.</summary>
static class Snapping
{
    public static void SnapLeft(this Widget widget, float x) =>
        widget.SceneObject.LocalPosition += Vectors.Right * (x - widget.WorldRect.Left);

    public static void SnapBottom(this Widget widget, float y) =>
        widget.SceneObject.LocalPosition += Vectors.Up * (y - widget.WorldRect.Bottom);

    public static void SnapTop(this Widget widget, float y) => widget.SnapBottom(y - widget.WorldRect.Height);

    public static bool HasReference(Component aligner, [NotNullWhen(true)] Widget? alignOn)
    {
        if (alignOn == null)
            Log.Error($"Missing Reference 'alignOn' on object {aligner.SceneObject.Path}");
        return alignOn != null;
    }
}
