/*
 * Leaves a hole over the target by filling the strips around it: left and right at full height,
 * then below and above at the width of the hole, so that around a hole inside the rectangle no
 * strips overlap.
 */
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Interface;

/// <summary>Fills its rectangle with its colour, except where another widget shows through.</summary>
public sealed class Spotlight : Visual
{
    public Widget? Target { get; set; }

    internal override void Draw(DrawList list)
    {
        var all = Anchor.BoxOf(Size);
        var hole =
            Target == null
                ? default
                : Rect.Between(ScreenToLocal(Target.ScreenRect.Min), ScreenToLocal(Target.ScreenRect.Max));
        list.Fill(all.Min, new(hole.Min.X, all.Max.Y), Vector4.One);
        list.Fill(new(hole.Max.X, all.Min.Y), all.Max, Vector4.One);
        // Without a target the hole is empty at local x 0, where the two side fills meet.
        if (hole.Size.X <= 0)
            return;
        list.Fill(new(hole.Min.X, all.Min.Y), new(hole.Max.X, hole.Min.Y), Vector4.One);
        list.Fill(new(hole.Min.X, hole.Max.Y), new(hole.Max.X, all.Max.Y), Vector4.One);
    }
}
