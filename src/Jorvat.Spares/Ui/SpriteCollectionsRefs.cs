namespace Jorvat.Spares.Ui;

/// <summary>Keeps the edition's atlas loaded for as long as its scene is.</summary>
public sealed class SpriteCollectionsRefs : Component
{
    public required SpriteAtlas Jorvat_SpriteCollection { get; init; }
}
