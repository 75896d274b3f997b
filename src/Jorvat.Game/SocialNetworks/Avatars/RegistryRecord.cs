namespace Jorvat.Game.SocialNetworks;

/// <summary>One slot of the atlas of avatars. Slots are counted down the columns, from the upper left corner.</summary>
public sealed class RegistryRecord(Registry registry, int index)
{
    public readonly Queue<Action<bool, IAvatarRecord?>> subscribers = [];
    public SocialPlatform platform;
    public string? uid;
    public bool loaded;

    WeakReference<AvatarRecord>? extRec;

    public int Index => index;
    public int Left => index / Registry.SlotsPerSide * Registry.AvatarSize;
    public int Top => index % Registry.SlotsPerSide * Registry.AvatarSize;

    /// <summary>It stops half a pixel short of its edges, so that an enlarged picture takes no colour from its neighbours.</summary>
    public SpriteFrame Frame =>
        new(
            NameOf(index),
            new Vector2(Left + 0.5f, Top + Registry.AvatarSize - 0.5f) / Registry.AtlasSize,
            new Vector2(Left + Registry.AvatarSize - 0.5f, Top + 0.5f) / Registry.AtlasSize,
            new(Registry.AvatarSize)
        );

    public static string NameOf(int slot) => $"{slot / Registry.SlotsPerSide + 1}_{slot % Registry.SlotsPerSide + 1}";

    /// <summary>The same record for as long as somebody holds it.</summary>
    public AvatarRecord GetAvatarRecord() => extRec?.TryGetTarget(out var held) == true ? held : CreateRecord();

    AvatarRecord CreateRecord()
    {
        AvatarRecord record = new(registry.Collection, index, uid, platform);
        extRec = new(record);
        return record;
    }
}
