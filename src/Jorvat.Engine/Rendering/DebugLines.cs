using System.Runtime.InteropServices;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>Lines in the world that show a developer what the code sees.</summary>
public static class DebugLines
{
    static readonly List<Line> Lines = [];

    public static ReadOnlySpan<Line> Showing
    {
        get
        {
            DropOld();
            return CollectionsMarshal.AsSpan(Lines);
        }
    }

    /// <summary>Shows a line for that long, and at least in this frame.</summary>
    public static void Draw(Vector3 from, Vector3 to, Color colour, float seconds = 0)
    {
        DropOld();
        Lines.Add(new Line(from, to, colour, Time.Now + seconds));
    }

    static void DropOld() => Lines.RemoveAll(static line => line.Until < Time.Now);

    public readonly record struct Line(Vector3 From, Vector3 To, Color Colour, float Until);
}
