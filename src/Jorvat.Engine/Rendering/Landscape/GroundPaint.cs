using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>What covers the grass at a point, each from 0 to 1; borders fall near 0.5, roughened by noise.</summary>
/// <param name="Openness">The share of sky light that arrives: less in hollows and beside walls.</param>
public readonly record struct GroundPaint(float Dirt, float Rock, float Dryness, float Openness = 1, float Paving = 0)
{
    /// <summary>A vertex as the ground shader reads it; for backdrops too.</summary>
    public Vertex ToVertex(Vector3 position, Vector3 normal) =>
        new(position, normal, new Color(Dirt, Rock, Dryness, Openness), uv: new Vector2(Paving, 0));
}
