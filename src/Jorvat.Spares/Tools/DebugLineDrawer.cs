/*
 * Draws debug lines from a point along a direction, shifting the far end at random. The up and
 * down variants all end in DrawRandInDirection, and those that take a SceneObject read its
 * position once, at the call.
 */
namespace Jorvat.Spares.Tools;

/// <summary>Marks places with lines that lean a little at random, so that several at one place can be told apart.</summary>
public static class DebugLineDrawer
{
    public static void DrawRandInDirection(
        Vector3 pos,
        Vector3 direction,
        Color lineColor,
        float length = 10,
        float duration = 3
    )
    {
        // X and Z each shift by up to a tenth of the length, so a line of 10 leans by at most 1 on
        // either axis; Y is left alone.
        var lean = new Vector3(Rng.Range(-1f, 1f), 0, Rng.Range(-1f, 1f)) * length / 10;
        // The direction is not normalized: one of length 2 with a length of 10 gives a line of
        // about 20.
        DebugLines.Draw(pos, pos + direction * length + lean, lineColor, duration);
    }

    public static void DrawRandUp(Vector3 pos, Color lineColor, float length = 10, float duration = 3) =>
        DrawRandInDirection(pos, Vectors.Up, lineColor, length, duration);

    public static void DrawRandUp(SceneObject node, Color lineColor, float length = 10, float duration = 3) =>
        DrawRandUp(node.Position, lineColor, length, duration);

    public static void DrawRandDown(Vector3 pos, Color lineColor, float length = 10, float duration = 3) =>
        DrawRandInDirection(pos, Vectors.Down, lineColor, length, duration);

    public static void DrawRandDown(SceneObject node, Color lineColor, float length = 10, float duration = 3) =>
        DrawRandDown(node.Position, lineColor, length, duration);
}
