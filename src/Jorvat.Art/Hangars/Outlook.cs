/*
 * Builds the landscape seen from a hall as one mesh. Build lays a disc of triangles from the
 * hall's edge outwards, taking positions from Corner, heights from Height and colours from Cover,
 * and then scatters firs that stand on the same Height. The snowy flag changes colours only, so
 * both variants share one terrain.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Hangars;

/// <summary>The land round a hall: meadows, firs and a ring of peaks.</summary>
static class Outlook
{
    const int Spokes = 72;
    const int Rings = 12;

    public static MeshDraft Build(bool snowy)
    {
        var mesh = new MeshDraft();
        for (var ring = 0; ring < Rings; ring++)
        for (var spoke = 0; spoke < Spokes; spoke++)
        {
            var (a, b) = (Corner(ring, spoke), Corner(ring, spoke + 1));
            var (c, d) = (Corner(ring + 1, spoke + 1), Corner(ring + 1, spoke));
            mesh.Ink(Cover((a + b + c) / 3, snowy))
                .Triangle(a, b, c)
                .Ink(Cover((a + c + d) / 3, snowy))
                .Triangle(a, c, d);
        }
        // Of 150 candidate places, 42 to 122 m out, those where the noise is low are dropped,
        // which leaves clearings.
        for (var i = 0; i < 150; i++)
        {
            var point = Outlines.Direction(i * 2.4f) * (42 + 80 * Fractal.Cell(i, 0, 1));
            if (Fractal.At(point / 25, 4) > -0.15f)
                Fir(mesh, point, 0.8f + 0.7f * Fractal.Cell(i, 1, 1), snowy);
        }
        return mesh;
    }

    static float Height(Vector2 point) =>
        -0.3f
        - 5 * Fractal.Ramp(26, 60, point.Length())
        + Fractal.Ramp(95, 230, point.Length()) * 56 * Fractal.Ridges(point / 110, 3, 11);

    /// <summary>
    /// Rings widen outwards, from 20 m through 27.2 to about 265 at ring 12, and each is turned by
    /// half a spoke against the last. Spoke 72 comes round to spoke 0, so the disc closes.
    /// </summary>
    static Vector3 Corner(int ring, int spoke)
    {
        var point =
            Outlines.Direction((spoke + ring * 0.5f) * MathF.Tau / Spokes) * (Hall.Radius + ring * (6 + ring * 1.2f));
        return new(point.X, Height(point), point.Y);
    }

    /// <summary>
    /// The first match wins. Noise shifts the height by six times the roll, so the borders are
    /// ragged: 8 m with a roll of 0.2 counts as 9.2 and is rock.
    /// </summary>
    static Vector3 Cover(Vector3 place, bool snowy)
    {
        var roll = Fractal.At(new Vector2(place.X, place.Z) / 17, 3);
        var height = place.Y + roll * 6;
        var ink =
            height > 27 ? 0xF4EEF0u
            : height > 9 ? 0x706C84u
            : snowy ? 0xDCE6F5u
            : roll > 0.1f ? 0x7C8C4Cu
            : 0x5C7A46u;
        return Pigments.Rgb(ink);
    }

    static void Fir(MeshDraft mesh, Vector2 point, float size, bool snowy)
    {
        for (var tier = 0; tier < 3; tier++)
            mesh.Ink(snowy && tier > 0 ? 0xB4D0D0 : 0x35624A + (uint)tier * 0x0C1002)
                .Sleeve(
                    new(point.X, Height(point) + tier * 1.7f * size, point.Y),
                    Vector3.UnitY,
                    5,
                    ((2.2f - tier * 0.55f) * size, 0),
                    (0, 3.4f * size)
                );
    }
}
