namespace Jorvat.Game.Hangar;

/// <summary>One object that shows any decal of a sheet.</summary>
public sealed class StickerKitQZ : StickerKit
{
    public required StickerOffset[] offsets;

    /// <summary>Where on the sheet a decal lies.</summary>
    public sealed record StickerOffset(int id, Vector2 value);

    public override void TryActivate(Decal? decal)
    {
        var place = Array.Find(offsets, offset => offset.id == decal?.id);
        SceneObject.IsActive = place is not null;
        if (place is not null)
            SceneObject.Require<MeshRenderer>().Material!.MainTextureOffset = place.value;
    }
}
