namespace Jorvat.Engine.Interface;

/// <summary>One picture of an atlas.</summary>
/// <param name="UvMin">Texture coordinates of the lower left corner.</param>
/// <param name="Size">Its natural size in interface units.</param>
/// <param name="Border">Width of the rim that keeps its size when the picture is stretched.</param>
public sealed record SpriteFrame(string Name, Vector2 UvMin, Vector2 UvMax, Vector2 Size, float Border = 0);
