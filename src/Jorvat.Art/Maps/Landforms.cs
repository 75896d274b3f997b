using Jorvat.Art.Modelling;

namespace Jorvat.Art.Maps;

/// <summary>Shapes to add up into a map's heights. Vehicles climb up to 28 degrees: about 1 m in 2.</summary>
public static class Landforms
{
    /// <summary>Gentle swells of about ±0.5, with crests that far apart.</summary>
    public static float Swell(Vector2 point, float wavelength, int seed) => Fractal.Clouds(point / wavelength, 3, seed);

    /// <summary>A round hill: 1 at its centre, 0 at the radius.</summary>
    public static float Mound(Vector2 point, Vector2 centre, float radius) =>
        Fractal.Ramp(radius, 0, Vector2.Distance(point, centre));

    /// <summary>A flat top: 1 within the radius, falling to 0 over the width of the slope.</summary>
    public static float Table(Vector2 point, Vector2 centre, float radius, float slope) =>
        Fractal.Ramp(radius + slope, radius, Vector2.Distance(point, centre));

    /// <summary>A ridge or, subtracted, a river bed: 1 on the way, falling to 0 over the width of the slope.</summary>
    public static float Along(Vector2 point, Road way, float slope) => Fractal.Ramp(slope, 0, way.DistanceTo(point));

    /// <summary>Shifts a point about, so that what is drawn with circles and lines gets a natural edge.</summary>
    public static Vector2 Warp(Vector2 point, float amount, float wavelength = 30) =>
        point + amount * new Vector2(Fractal.At(point / wavelength, 90), Fractal.At(point / wavelength, 91));

    /// <summary>How far a point lies outside a rectangle about the origin; negative inside.</summary>
    public static float Beyond(Vector2 point, Vector2 reach)
    {
        var over = Vector2.Abs(point) - reach;
        return Vector2.Max(over, Vector2.Zero).Length() + MathF.Min(MathF.Max(over.X, over.Y), 0);
    }

    /// <summary>Foothills that rise outside the battlefield to mountains of about that height.</summary>
    public static float Mountains(Vector2 point, Vector2 reach, float height, int seed)
    {
        var beyond = Beyond(Warp(point, 7, 45), reach);
        if (beyond < -4)
            return 0;
        var foothills = Fractal.Ramp(-4, 55, beyond) * (0.05f + 0.17f * Fractal.Ridges(point / 95, 3, seed));
        return height * (foothills + Fractal.Ramp(60, 420, beyond) * Fractal.Ridges(point / 300, 4, seed + 7));
    }
}
