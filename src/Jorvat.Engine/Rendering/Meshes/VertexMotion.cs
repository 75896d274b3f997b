namespace Jorvat.Engine.Rendering;

/// <summary>What moves a vertex along its <see cref="Vertex.Travel"/>. The numbers are what a vertex stores.</summary>
public enum VertexMotion : sbyte
{
    None = 0,

    /// <summary>Sways to and fro, and takes the tint of its placement like a painted surface.</summary>
    Wind = 38,

    /// <summary>Runs to the same point of the next track link as the main texture's offset grows.</summary>
    Track = 127,
}
