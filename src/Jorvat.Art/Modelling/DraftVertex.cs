namespace Jorvat.Art.Modelling;

/// <summary>A corner of a face while it is being modelled; the colour is as seen on screen.</summary>
public record struct DraftVertex(Vector3 Position, Vector3 Normal, Vector3 Colour, Coat Coat)
{
    /// <summary>The share of the sky that reaches the corner.</summary>
    public float Openness { get; set; } = 1;

    /// <summary>For a track, the way to the same corner of the next link; for foliage, the sway.</summary>
    public Vector3 Motion { get; set; }

    public Vector2 Uv { get; set; }

    /// <summary>A corner between two of the same face.</summary>
    public static DraftVertex Lerp(DraftVertex a, DraftVertex b, float share) =>
        a with
        {
            Position = Vector3.Lerp(a.Position, b.Position, share),
            Normal = Vector3.Normalize(Vector3.Lerp(a.Normal, b.Normal, share)),
            Colour = Vector3.Lerp(a.Colour, b.Colour, share),
            Openness = float.Lerp(a.Openness, b.Openness, share),
            Uv = Vector2.Lerp(a.Uv, b.Uv, share),
        };
}
