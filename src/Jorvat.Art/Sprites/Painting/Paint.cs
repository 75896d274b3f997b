namespace Jorvat.Art.Sprites;

/// <summary>A colour for each point of a shape, which is given in shares of the shape's box, y down.</summary>
public sealed class Paint(Func<Vector2, Vector4> colourAt)
{
    /// <summary>"RRGGBB" or "RRGGBBAA"; several, parted by spaces, run from top to bottom.</summary>
    public static implicit operator Paint(string colours) => Ramp(colours, point => point.Y);

    public static Paint Across(string colours) => Ramp(colours, point => point.X);

    public static Paint Outwards(string colours) => Ramp(colours, point => (point * 2 - Vector2.One).Length());

    public Vector4 At(Vector2 point) => colourAt(point);

    static Paint Ramp(string colours, Func<Vector2, float> share)
    {
        var stops = Array.ConvertAll(colours.Split(' '), Parse);
        return new(point =>
        {
            var at = Math.Clamp(share(point), 0, 1) * (stops.Length - 1);
            return Vector4.Lerp(stops[(int)at], stops[Math.Min((int)at + 1, stops.Length - 1)], at % 1);
        });
    }

    static Vector4 Parse(string hex)
    {
        var bytes = Convert.FromHexString(hex.PadRight(8, 'F'));
        return new Vector4(bytes[0], bytes[1], bytes[2], bytes[3]) / 255;
    }
}
